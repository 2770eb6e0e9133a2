using Tivra;

namespace Brannock.Story;

public interface ITutorialData : IEntityData;

/// <summary>The id of a tutorial that has no record.</summary>
public class TutorialData(string id = "") : StaticData(id), ITutorialData
{
    public virtual T? Create<T>(IDependencyContainer container) where T : class =>
        throw new InvalidOperationException($"The tutorial \"{id}\" is made by whoever starts it, not from a record");
}

/// <summary>The record of a tutorial. Each tutorial derives a class from it, which <c>lessons.json</c> names as "$type".</summary>
public abstract class TutorialData<TTutorial> : TutorialData where TTutorial : Tutorial, new()
{
    public override T? Create<T>(IDependencyContainer container) where T : class
    {
        var tutorial = new TTutorial();
        tutorial.Load(this, container);
        return tutorial as T;
    }
}
