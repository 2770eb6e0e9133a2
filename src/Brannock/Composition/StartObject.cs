using Brannock.App;
using Brannock.Startup;

namespace Brannock.Composition;

/// <summary>Runs one content from its start to the end of its scene.</summary>
public sealed class StartObject : Component
{
    private readonly CorvaneEngineEventListener m_engineEventListener = new();
    private ProgramState m_program = null!;
    private ServerTimeRefresher m_timeRefresher = null!;
    private BrannockMain? m_main;
    private bool m_isPaused;

    [Inject] private Instantiator m_instantiator = null!;

    protected override void Start()
    {
        try
        {
            m_timeRefresher = m_instantiator.Create<ServerTimeRefresher>();
            m_main = m_instantiator.Create<BrannockMain>(m_instantiator.Create<BrannockContext>(m_engineEventListener), m_engineEventListener);
        }
        catch (Exception e)
        {
            Loop.Use<ProgramState>().Fail(e);
            return;
        }
        m_program = Loop.Use<ProgramState>();
        m_program.PauseChanged += OnPauseChanged;
        m_program.Quitting += m_engineEventListener.ApplicationQuit;
        m_timeRefresher.Leaping += Pause;
        Loop.Scenes.Loaded += MoveInto;
        Loop.Scenes.Keep(Node);
        m_main.Start();
    }

    protected override void Update()
    {
        if (m_program.IsPaused) return;
        m_timeRefresher.AskIfBehind();
        if (m_isPaused)
        {
            if (m_timeRefresher.IsAnswerNear) return;
            m_isPaused = false;
            Loop.Use<Pointers>().Unlock(this);
            m_engineEventListener.ApplicationPause(false);
        }
        m_engineEventListener.Update(Time.Delta, Time.RealDelta);
    }

    protected override void LateUpdate()
    {
        if (!m_isPaused) m_engineEventListener.LateUpdate(Time.Delta, Time.RealDelta);
    }

    protected override void OnDestroy()
    {
        Loop.Scenes.Loaded -= MoveInto;
        if (m_program is null) return;
        Loop.Use<Pointers>().Unlock(this);
        m_program.PauseChanged -= OnPauseChanged;
        m_program.Quitting -= m_engineEventListener.ApplicationQuit;
        m_timeRefresher.Leaping -= Pause;
        m_main?.OnDestroy();
    }

    private void OnPauseChanged(bool isPaused)
    {
        if (isPaused) Pause();
    }

    /// <summary>
    /// The town rests until a frame whose clock knows how long it was away. It takes no taps meanwhile: what they began would
    /// count as begun before the sleep.
    /// </summary>
    private void Pause()
    {
        if (m_isPaused) return;
        m_isPaused = true;
        Loop.Use<Pointers>().Lock(this);
        m_engineEventListener.ApplicationPause(true);
    }

    /// <summary>The content ends with its town; without a town the start has failed.</summary>
    private void MoveInto(Scene scene)
    {
        Loop.Scenes.Loaded -= MoveInto;
        if (scene.Name == SceneNames.GAME) scene.Add(Node);
        else Node.Destroy();
    }
}
