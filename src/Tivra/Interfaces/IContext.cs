namespace Tivra;

/// <summary>One object per type; the same object may stand under several types.</summary>
public interface IDependencyContainer
{
    void Bind<T>(T implementation);
    T Resolve<T>();
    void UnBind<T>();
}

public interface IContext
{
    IDependencyContainer dependencyContainer { get; }
    void Bind();
    void UnBind();
}
