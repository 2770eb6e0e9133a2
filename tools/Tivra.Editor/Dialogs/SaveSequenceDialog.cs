/*
 * Saves the current sequence, either again into its own file or as a new one with a chosen
 * collection, condition and folder. Each change of the id runs OnIdInput, which looks the id up
 * among the saved sequences and sets _isExisting; that flag locks or frees the other controls and
 * later decides between SaveAgain and SaveNew. The user's picks are held in fields apart from the
 * controls, because ForceValues overwrites what the controls show. A refusal leaves the dialog
 * open and gives its reason in a message.
 */
namespace Tivra.Tools.PlotPoint;

/// <summary>Saves the sequence under an id. A saved sequence keeps its collection, its condition and its file.</summary>
public class SaveSequenceDialog : BasicDialog
{
    public const string DEFAULT_FILE_SELECT_TEXT = "Select File Location";
    public const string DUPLICATE_WARNING =
        "Warning:\n\nSequence with ID \"{0}\" already exists in collection {1}.\n\nPlease Delete \"{0}\" or rename this one";

    private static readonly System.Text.CompositeFormat s_duplicateWarning = System.Text.CompositeFormat.Parse(DUPLICATE_WARNING);

    private TextInput m_idInput = null!;
    private DropDown m_collectionsDropdown = null!, m_activationConditionDropdown = null!;
    private Button m_fileLocationButton = null!;
    private IPlotPointActivationConditionDataAsset?[] _activationConditions = [];
    /// <summary>
    /// Positions in the two lists as the user picked them; they outlast closing the dialog, unlike
    /// _chosenOutput.
    /// </summary>
    private int _chosenActivation, _chosenCollection;
    /// <summary>Folders of the project; null until one is chosen.</summary>
    private string? _chosenOutput, _previousPath;
    private bool _isExisting;

    protected override void Awake()
    {
        base.Awake();
        m_idInput.Changed += OnIdInput;
        m_collectionsDropdown.Changed += index => _chosenCollection = index;
        m_activationConditionDropdown.Changed += index => _chosenActivation = index;
        m_fileLocationButton.AddListener(OnFileLocationButton);
    }

    protected override void HandleOpened()
    {
        _chosenOutput = null;
        _activationConditions = m_editor.dataProvider.GetAllAssets<IPlotPointActivationConditionDataAsset>();
        m_activationConditionDropdown.Offer(_activationConditions.Select(condition => condition!.name));
        m_collectionsDropdown.Offer(m_editor.dataProvider.GetAllData<IPlotPointSequenceCollectionData>().Select(one => one!.id));
        // Set without notice and then handled by the direct call, once the lists that ForceValues
        // searches are filled.
        m_idInput.SetWithoutNotice(m_editor.controller.sequence!.id);
        OnIdInput(m_idInput.Text);
        m_idInput.Select();
    }

    protected virtual void OnIdInput(string id)
    {
        // Looks among the assets, not the data, since a working copy that was never saved must not
        // count as existing.
        _isExisting = m_editor.dataProvider.GetAllAssets<IPlotPointSequenceDataAsset>().Any(asset => asset!.id == id);
        m_collectionsDropdown.Interactable = m_activationConditionDropdown.Interactable = m_fileLocationButton.Interactable = !_isExisting;
        if (_isExisting)
        {
            ForceValues(id);
            return;
        }
        m_fileLocationButton.SetCaption(_chosenOutput is null ? DEFAULT_FILE_SELECT_TEXT : FolderChooser.NameOf(_chosenOutput));
        // Typing "intro2" passes through a saved "intro", which forces its own values; here the
        // user's picks come back.
        m_activationConditionDropdown.SetWithoutNotice(_chosenActivation);
        m_collectionsDropdown.SetWithoutNotice(_chosenCollection);
    }

    /// <summary>Shows where the saved sequence belongs. The user's own picks are kept for another id.</summary>
    protected virtual void ForceValues(string id)
    {
        var path = m_editor.GetPathOfSequence(id) ?? "";
        m_fileLocationButton.SetCaption(path);
        if (m_editor.GetCollectionForSequence(id) is not { } collection)
        {
            Log.Warning($"[SaveSequenceDialog] Sequence Asset found but could not find SequenceCollection Asset. Sequence:\n{path}");
            return;
        }
        // Without notice, since the Changed handler would store the forced value as the user's
        // pick.
        m_collectionsDropdown.SetWithoutNotice(m_collectionsDropdown.Options.ToList().IndexOf(collection.id));
        // First throws when nothing matches, so the collection found must have an activator for
        // this id.
        var conditionId = collection.activators.First(activator => activator.plotPointSequenceId == id).plotPointActivationConditionId;
        var condition = Array.FindIndex(_activationConditions, asset => asset!.id == conditionId);
        // When the condition is not among the assets, the list keeps what it showed.
        if (condition >= 0) m_activationConditionDropdown.SetWithoutNotice(condition);
    }

    protected virtual void OnFileLocationButton() => m_editor.SaveFileLocation(
        "Choose Save Location", "Choose a unique location to save the new sequence to.", _previousPath ?? "", folder =>
        {
            _chosenOutput = _previousPath = folder;
            // Runs the id check again to put the new folder in the button's caption.
            OnIdInput(m_idInput.Text);
        });

    protected override void HandleConfirmClick()
    {
        if (_isExisting ? SaveAgain(m_idInput.Text) : SaveNew(m_idInput.Text)) CloseDialog();
    }

    /// <summary>Only the sequence that was loaded under an id may replace its file, and only while the file is as it was then.</summary>
    private bool SaveAgain(string id)
    {
        m_editor.ReadProject();
        // With "intro" loaded, typing the saved id "market" ends here, so the file of "market" is
        // not replaced by the content of "intro".
        if (id != m_editor.controller.sequence!.id)
        {
            var collectionId = m_editor.GetCollectionForSequence(id)?.id ?? "(none)";
            return Refuse(string.Format(CultureInfo.CurrentCulture, s_duplicateWarning, id, collectionId));
        }
        return m_editor.HasFileChanged(id)
            ? Refuse($"The file of \"{id}\" has changed since it was loaded. Load it again, or save under another ID.")
            : m_editor.SaveSequence("", "", id, "");
    }

    private bool SaveNew(string id)
    {
        // Null when the project has no conditions, as the index then points at nothing.
        var condition = _activationConditions.ElementAtOrDefault(m_activationConditionDropdown.Value);
        if (m_collectionsDropdown.Chosen() is { } collectionId && condition is not null)
            return m_editor.SaveSequence(collectionId, condition.id, id, _chosenOutput ?? "");
        return Refuse("A new sequence needs a collection and a condition, and the project has none.");
    }

    private bool Refuse(string reason)
    {
        m_editor.ShowMessage("The sequence was not saved", reason);
        return false;
    }
}
