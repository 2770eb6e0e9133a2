/*
 * Common contract for loading and cleaning up services, with an optional callback.
 */
namespace Tivra;

public interface IService
{
    void Load(Action<IService>? callback = null);
    void Cleanup();
}
