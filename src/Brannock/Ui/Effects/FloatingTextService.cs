/*
 * Queues messages and shows them in turn from a single coroutine, which DoFloatingFeedback starts
 * only when none is running.
 */
using System.Collections;
using Brannock.App;

namespace Brannock.Ui;

/// <summary>Shows messages one after the other.</summary>
public sealed class FloatingTextService(FloatingText.Factory floatingCurrencyFactory)
{
    private readonly List<FloatingData> m_floatingDataList = [];
    private bool m_isFloatingFeedbackCoroutineRunning;

    /// <param name="delayToBegin">Seconds; one that joins others waits for its turn only.</param>
    public void DoFloatingFeedback(FloatingData floatingTextData, float delayToBegin)
    {
        m_floatingDataList.Add(floatingTextData);
        if (!m_isFloatingFeedbackCoroutineRunning) Coroutiner.DoCoroutine(ShowAll(delayToBegin));
    }

    private IEnumerator ShowAll(float delayToBegin)
    {
        m_isFloatingFeedbackCoroutineRunning = true;
        yield return Wait.Seconds(delayToBegin);
        // Count is read again on each pass, so a message added while another stands is still
        // shown; the list is emptied only after the last.
        for (var i = 0; i < m_floatingDataList.Count; i++)
        {
            var text = floatingCurrencyFactory.Create(m_floatingDataList[i]);
            // AnimationClipLength is set in the text's Start, so a frame has to pass before it is
            // read.
            yield return null;
            yield return Wait.Seconds(text.AnimationClipLength);
        }
        m_floatingDataList.Clear();
        m_isFloatingFeedbackCoroutineRunning = false;
    }
}
