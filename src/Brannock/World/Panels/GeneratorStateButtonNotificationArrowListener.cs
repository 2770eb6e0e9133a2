/*
 * Decides whether a business panel may ask for a notification arrow. The business is taken once,
 * in Awake, from the nearest panel above, and the listener is registered only while it is enabled.
 * The two subclasses add their own question, whether it can be bought or automated.
 */
using Tivra;

namespace Brannock.World;

/// <summary>Asks for an arrow from the panel of a business. It counts also while its button is grey.</summary>
public class GeneratorStateButtonNotificationArrowListener : NotifierEntityData
{
    protected IGeneratorEntity? GeneratorEntity { get; private set; }

    public override bool CanNotificate() => base.CanNotificate() && GeneratorEntity?.generatorState is not null;

    protected override void Awake()
    {
        if (Node.GetInParents<IGeneratorPanel>() is { } panel) GeneratorEntity = panel.Entity;
        else Log.Error($"[{nameof(GeneratorStateButtonNotificationArrowListener)}.{nameof(Awake)}]: "
            + "A Generator Button object doesn't have a generator panel as parent");
    }

    protected override void OnEnable() => Register();

    protected override void OnDisable() => Unregister();
}

public sealed class BuyGeneratorButtonNotificationArrowListener : GeneratorStateButtonNotificationArrowListener
{
    /// <summary>
    /// The base call must stay first: it rules out a null GeneratorEntity.
    /// </summary>
    public override bool CanNotificate() => base.CanNotificate() && GeneratorEntity!.CanBuy();
}

public sealed class AutomateButtonNotificationArrowListener : GeneratorStateButtonNotificationArrowListener
{
    public override bool CanNotificate() => base.CanNotificate() && GeneratorEntity!.CanAutomate();
}
