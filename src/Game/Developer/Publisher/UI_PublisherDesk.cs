/*
 * A desk for trying the publisher's interface by hand. Requests go through Answer, which writes
 * what is sent into asked and what comes back, or the failure's message, into answer. Platform
 * events and Toast overwrite asked as well. OnOpening reads from the open windows which menu hangs
 * on which side, and Hang replaces it.
 */
using System.ComponentModel;
using Nuq;
using Nuq.Api;

namespace Hemline;

public partial class UI_PublisherDesk
{
    enum Menu { Swipe, Button, Flick }

    string asked = Texts.UI_PublisherDesk.Ask, query = "";
    string[] answer = [];
    bool isRight;
    Menu menu;

    static NuqRequestApi Hers => Nuq.Nuq.RequestApi;
    static NuqBatchApi Ours => Nuq.Nuq.BatchApi;
    static INativePlugin Plugin => SdkPlugin.nativeBridge;
    static string Me => Nuq.Nuq.Settings.UserId;

    protected override void RegisterEvents() => Listen(Nuq.Nuq.TaskEvent, told => asked = $"{told.ClassType}: {told.EventType}");

    protected override void OnOpening()
    {
        var drawer = UIManager.GetUI<UI_NavigationDrawer>();
        isRight = drawer?.animationType == AnimationType.SlideInRight || UIManager.GetUI<UI_FlickMenu>()?.flickPosition == FlickPosition.Right;
        // Without a drawer the choice is Flick, whether or not a flick menu is open.
        menu = drawer == null ? Menu.Flick : drawer.launchType == LaunchType.MenuButton ? Menu.Button : Menu.Swipe;
    }

    async void Ask<T>(NuqRequest<T> request) where T : NuqResponse => await Call(Answer(request));

    async Task<T?> Answer<T>(NuqRequest<T> request) where T : NuqResponse
    {
        // Only a GET takes the typed query. A name in it replaces the parameter of that name which
        // the request already had.
        if (request.Method == "GET")
            foreach (var (name, value) in NetUtility.ParseQueryString(query)) request.Parameters[name] = value;
        asked = $"{request}";
        try
        {
            // Disposed as the try block is left, so the waiting sign goes away after a failure
            // too.
            using var wait = UI_APILoading.Wait();
            var response = await Call(request.ExecuteAsync());
            // The first line is code and message; after it comes one line for each property of an
            // entry that isn't null, empty text or an array.
            answer = [$"{response.ResponseCode} {response.ErrorMessage}", .. response.Entries.SelectMany(Describe)];
            return response;
        }
        catch (Exception error) when (CoreApi.IsFailure(error))
        {
            answer = [error.Message];
            // Null tells the caller that the request failed, and the reason already stands in
            // answer. Exceptions that CoreApi doesn't count as failures pass through.
            return null;
        }
    }

    /// As the platform writes it, times too.
    static IEnumerable<string> Describe(object entry) =>
        from PropertyDescriptor member in TypeDescriptor.GetProperties(entry)
        let value = member.GetValue(entry)
        where value is not (null or "" or Array)
        select $"{member.Name}: {member.Converter.ConvertToInvariantString(value)}";

    /// Bought like anything else, but by the older way.
    async void Order()
    {
        // First throws if no product has a NuqProductID, so the shop table needs at least one.
        var product = StoreTemplate.All.First(row => row.NuqProductID != "");
        var made = await Call(Answer(Hers.PostPayment(PublisherStore.OrderOf(product) with { status = PaymentStatus.Published })));
        // A failed request and an answer without payments both end here, before a dialog opens.
        if (made?.Payments is not [var payment, ..]) return;
        // The purchase is reported to ADM only when the dialog ends in Succeeded; any other ending
        // reports nothing.
        if ((await Call(payment.OpenTransactionDialog())).kind == WebViewEventKind.Succeeded) ADM.Spend(product.Money);
    }

    async void Toast()
    {
        await Call(Plugin.ShowToast(Texts.UI_PublisherDesk.Toasted));
        asked = Texts.UI_PublisherDesk.Eaten;
    }

    /// One menu at a time, or they would answer the same finger.
    void Hang(bool isRight, Menu menu)
    {
        (this.isRight, this.menu) = (isRight, menu);
        // Both are closed even if the same kind follows, so that the new one opens with the side
        // and launch type chosen now.
        UIManager.GetUI<UI_NavigationDrawer>()?.Close();
        UIManager.GetUI<UI_FlickMenu>()?.Close();
        if (menu == Menu.Flick) Nuq.Nuq.SetFlickPosition(isRight ? FlickPosition.Right : FlickPosition.Left);
        else
            UI_NavigationDrawer.Open(
                animationType: isRight ? AnimationType.SlideInRight : AnimationType.SlideInLeft, launchType: menu == Menu.Button ? LaunchType.MenuButton : LaunchType.Swipe);
    }
}
