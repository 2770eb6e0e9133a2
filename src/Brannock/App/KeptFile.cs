using System.Text;
using Brannock.Files;
using Newtonsoft.Json;

namespace Brannock.App;

/// <summary>One value in a file of its own, which no reset touches. It is read at once and then stays at hand.</summary>
public sealed class KeptFile<T> where T : class
{
    private readonly KeptFiles m_files;
    private readonly string m_name;
    private readonly T m_first;
    private readonly Func<T, bool> m_isWhole;
    private readonly Queue<Action> m_waiting = [];
    private T? m_value;
    private bool m_isStoring;

    /// <param name="first">The value without a file, and after a damaged one, which is set aside.</param>
    /// <param name="isWhole">False for a damaged value.</param>
    public KeptFile(KeptFiles files, string name, T first, Func<T, bool> isWhole)
    {
        (m_files, m_name, m_first, m_isWhole) = (files, name, first, isWhole);
        m_value = Read(Patience.Long);
    }

    /// <summary>What the disk has; null while the file is there but can't be read.</summary>
    public T? Value => m_value ??= Read(Patience.None);

    /// <summary>For a file that the player may have replaced by hand.</summary>
    public void Refresh()
    {
        if (!m_isStoring) m_value = Read(Patience.None) ?? m_value;
    }

    /// <summary>The change counts when it is on the disk, and the next one builds on it.</summary>
    /// <param name="change">Null when there is nothing to change any more.</param>
    /// <param name="onStored">False when nothing has changed.</param>
    public void Change(Func<T, T?> change, Action<bool>? onStored = null)
    {
        m_waiting.Enqueue(() => Store(change, onStored));
        StoreNext();
    }

    private void StoreNext()
    {
        while (!m_isStoring && m_waiting.TryDequeue(out var next)) next();
    }

    private void Store(Func<T, T?> change, Action<bool>? onStored)
    {
        if (Value is not { } value || change(value) is not { } changed)
        {
            onStored?.Invoke(false);
            return;
        }
        m_isStoring = true;
        m_files.Write(m_name, Encoding.UTF8.GetBytes(JsonConvert.SerializeObject(changed, Formatting.Indented)), isStored =>
        {
            if (isStored) m_value = changed;
            m_isStoring = false;
            try
            {
                onStored?.Invoke(isStored);
            }
            finally
            {
                StoreNext();
            }
        });
    }

    private T? Read(Patience patience)
    {
        var path = m_files.PathOf(m_name);
        try
        {
            if (SafeFile.ReadText(path, patience) is not { } text) return m_first;
            if (Parse(text) is { } value) return value;
            Log.Warning($"{path} was damaged and is set aside as {SafeFile.SetAside(path)}");
            return m_first;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            if (patience != Patience.None) Log.Warning($"{path} can't be read now: {e.Message}");
            return null;
        }
    }

    private T? Parse(string text)
    {
        try
        {
            return JsonConvert.DeserializeObject<T>(text) is { } value && m_isWhole(value) ? value : null;
        }
        catch (JsonException)
        {
            return null;
        }
    }
}
