/*
 * Builds one dot per room in Start, sends a press on a dot to the screen's ScrollToRoom, and
 * lights the dot of the current room.
 */
using Brannock.Ui;

namespace Brannock.Progression;

/// <summary>A dot for each room of the pantry; that of the present room is lit.</summary>
public sealed class UIMementoRoomShortcut : Component
{
    private const string DOT_LAYOUT = "parts/PantryShortcut";
    private const string SELECT_SOUND = "Play_ui_tab";

    [Inject] private IResources m_resources = null!;
    [Inject] private AudioManager m_audioManager = null!;

    private readonly List<Node> m_lights = [];

    private UIMementoScreen Screen => field ??= Node.GetInParents<UIMementoScreen>()!;

    protected override void Start()
    {
        foreach (var room in Enumerable.Range(0, Screen.RoomContainers.Count))
        {
            var dot = Node.AddChild(m_resources.CreateLayout(DOT_LAYOUT));
            // The loop variable is new in each round, so each listener keeps the number of its own
            // room.
            dot.Need<Button>().AddListener(() => Select(room));
            m_lights.Add(dot.Find("Selected")!);
        }
    }

    protected override void Update()
    {
        // Reads the index every frame, so the lights follow swipes as well as presses on the dots.
        for (var room = 0; room < m_lights.Count; room++) m_lights[room].SetActive(room == Screen.CurrentRoomIndex);
    }

    private void Select(int room)
    {
        Screen.ScrollToRoom(room);
        m_audioManager.PostEvent(SELECT_SOUND);
    }
}
