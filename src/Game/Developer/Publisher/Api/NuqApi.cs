/*
 * Builds requests to the platform without sending them: each method fills in a new request that is
 * tied to this api and returns it. The base class holds what both kinds of asking share.
 * NuqRequestApi asks for the signed-in player and mostly puts Me where NuqBatchApi, asking for the
 * game alone, needs a player's id.
 */
using static Nuq.RestApi;

namespace Nuq.Api;

/// Puts questions to the platform together. They can still be changed before they are asked.
public abstract class NuqApi(OAuthKind authLegged)
{
    /// In milliseconds.
    public const int DefaultTimeout = 30000;

    /// Who asks: the game alone, or the game for the player who is signed in.
    public OAuthKind AuthLegged => authLegged;

    /// Signed along with every question.
    public virtual (string Name, string? Value)[] AdditionalParameters => [];

    /// <summary>
    /// Requests that write name their Method; those that only read leave it as the request has it.
    /// </summary>
    public NuqMessageRequest PostMessage(string title, string body, string[] recipients, NuqUrl[] urls) =>
        new(this) { Method = "POST", Message = new(title, body, recipients, urls) };

    public NuqInspectionRequest RequestUserText(string userTextId) => new(this) { TextId = userTextId };
    public NuqIgnorelistRequest RequestIgnorelist(string pid, int startIndex, int count) => new(this) { Guid = pid, StartIndex = startIndex, Count = count };
    /// <summary>
    /// Pid is a list here, so the single id is wrapped.
    /// </summary>
    public NuqThumbnailRequest RequestThumbnail(string pid, ThumbnailSize size, bool isAdjustVga) => new(this) { Pid = [pid], Size = size, IsAdjustVga = isAdjustVga };
}

/// Asks for the player who is signed in.
public sealed class NuqRequestApi() : NuqApi(OAuthKind.ThreeLegged)
{
    /// Another player can have signed in since the last question.
    public override (string Name, string? Value)[] AdditionalParameters => [("xoauth_requestor_id", Nuq.Settings.UserId)];

    /// <summary>
    /// Looks for pid among the friends of the signed-in player, whereas NuqBatchApi.RequestPerson
    /// asks for that person directly.
    /// </summary>
    public NuqPeopleRequest RequestPerson(string pid) => new(this) { Guid = Me, Selector = Friends, Pid = pid };
    public NuqPeopleRequest RequestProfile() => new(this) { Guid = Me, Selector = Self };
    public NuqPeopleRequest RequestFriends() => new(this) { Guid = Me, Selector = Friends };

    public NuqActivityRequest PostActivity(string title, string? url = null, string? mobileUrl = null, string? touchUrl = null) =>
        PostActivity(new NuqActivity(title, url, mobileUrl, touchUrl));

    /// <summary>
    /// AppId is read when the request is built, so Settings must be filled by then.
    /// </summary>
    public NuqActivityRequest PostActivity(NuqActivity activity) => new(this) { Method = "POST", AppId = Nuq.Settings.AppId, Activity = activity };

    public NuqPaymentRequest PostPayment(NuqPayment payment) => new(this) { Method = "POST", Guid = Me, Payment = payment };

    /// <summary>
    /// The same question as in the base class, with the signed-in player as the owner of the list.
    /// </summary>
    public NuqIgnorelistRequest RequestIgnorelist(int startIndex, int count) => RequestIgnorelist(Me, startIndex, count);
    public NuqIgnorelistRequest CheckIgnoredUser(string target) => new(this) { Guid = Me, Pid = target };

    /// <summary>
    /// The three that change a text differ by Method: PUT needs the id and the new text, POST only
    /// the text, and DELETE only the id.
    /// </summary>
    public NuqInspectionRequest UpdateUserText(string userTextId, string data) => new(this) { Method = "PUT", TextId = userTextId, Text = data };
    public NuqInspectionRequest PostUserText(string data) => new(this) { Method = "POST", Text = data };
    public NuqInspectionRequest DeleteUserText(string userTextId) => new(this) { Method = "DELETE", TextId = userTextId };

    public NuqMakeRequest PostMakeRequest(string callBackUrl, Dictionary<string, string> postData) =>
        new(this) { Method = "POST", CallbackUrl = callBackUrl, PostData = postData };
}

/// Asks for the game itself.
public sealed class NuqBatchApi() : NuqApi(OAuthKind.TwoLegged)
{
    public NuqPeopleRequest RequestPerson(string pid) => new(this) { Guid = pid, Selector = Self };
    public NuqPeopleRequest RequestFriends(string pid) => new(this) { Guid = pid, Selector = Friends };
    public NuqPaymentRequest RequestPayment(string pid, string paymentId) => new(this) { Guid = pid, PaymentId = paymentId };
    /// <summary>
    /// Guid is the player whose list is searched and Pid the one looked for in it. Both are
    /// strings, so if they are exchanged it still compiles but asks the opposite question.
    /// </summary>
    public NuqIgnorelistRequest CheckIgnoredUserBy(string pid, string target) => new(this) { Guid = pid, Pid = target };
}
