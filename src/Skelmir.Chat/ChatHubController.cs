/*
 * Binds the general hub controller to the chat by giving it a factory that makes ChatHub proxies.
 */
using Skelmir.SDK.Internal;

namespace Skelmir.Chat;

public sealed class ChatHubController(SkelmirHttp http, ActionQueue queue, IHubLog log, TimeProvider time)
    : HubController<IChatHub, IChatHubClient>(new HubFactory<ChatHub, IChatHub, IChatHubClient>(queue, time), http, queue, log, time);
