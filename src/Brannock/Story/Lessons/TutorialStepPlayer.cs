using Brannock.Ui;

namespace Brannock.Story;

/// <summary>Plays one step: brings its target into view, keeps the hand on it, and knows when the step is over.</summary>
internal sealed class TutorialStepPlayer(TutorialStep step, bool isLed, TutorialPointer pointer, ITownCamera camera) : IDisposable
{
    private const float LONGEST_ABSENCE = 3, SCROLL_SECONDS = 0.3f;
    /// <summary>A tap that was meant for something else must not end a look.</summary>
    private const float SHORTEST_LOOK = 0.4f;
    private const float SECONDS_TO_READ_A_HINT = 3;

    private Button? m_button;
    private bool m_hasApproached, m_wasTapped;
    private float m_travelLeft, m_shownFor, m_missingFor;

    public bool IsOver => m_wasTapped || step.Until?.Invoke() == true || step.Seconds > 0 && m_shownFor >= step.Seconds;
    public bool HasLostTarget => m_missingFor >= LONGEST_ABSENCE;
    /// <summary>A hint blocks nothing and is easily covered at once, so it must have been tapped or have stood for a while.</summary>
    public bool HasShown => m_wasTapped || m_shownFor > (step.Seconds > 0 ? SECONDS_TO_READ_A_HINT : 0);

    public void Advance(float seconds)
    {
        var target = step.Target?.Invoke() is { ActiveInTree: true } found ? found : null;
        if (target is not null && !m_hasApproached) Approach(target);
        m_travelLeft -= seconds;
        var isTravelling = m_travelLeft > 0;
        // Without a shade the player may scroll away from the target
        var isMissing = target is null ? step.Target is not null : isLed && !isTravelling && !pointer.IsInSight(target);
        m_missingFor = isMissing ? m_missingFor + seconds : 0;
        if (!isMissing && !isTravelling) m_shownFor += seconds;
        pointer.Point(step, isTravelling ? null : target);
    }

    public void OnShadeTapped() => m_wasTapped |= step.IsLook && m_shownFor >= SHORTEST_LOOK;

    public void Dispose()
    {
        m_button?.RemoveListener(OnTargetTapped);
        step.OnEnd?.Invoke();
    }

    private void Approach(Node target)
    {
        m_hasApproached = true;
        if (step is { IsLook: false, Until: null }) (m_button = target.Get<Button>())?.AddListener(OnTargetTapped);
        if (target.GetInParents<ScrollView>() is { Vertical: true } list) ScrollTo(list, target);
        else if (target.Layer().IsWorld() && (isLed || !pointer.IsInSight(target)))
        {
            camera.MoveToObject(target, step.CameraOffset, speed: 1);
            m_travelLeft = camera.LastAnimationDuration;
        }
    }

    private void ScrollTo(ScrollView list, Node target)
    {
        Tween.Float(() => list.VerticalPosition, y => list.VerticalPosition = y, list.PositionOf(target).Y, SCROLL_SECONDS).For(list);
        m_travelLeft = SCROLL_SECONDS;
    }

    private void OnTargetTapped() => m_wasTapped = true;
}
