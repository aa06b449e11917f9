using System.Collections.Concurrent;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Routing;
using Nuq;

namespace Hemline.GameServer;

/// The publisher's platform says that somebody has paid there. Anybody could say so: what was paid, and for whom, the platform is asked itself.
public static class PublisherPayments
{
    static readonly ConcurrentDictionary<(CallServer Game, string User, string Id), Lazy<Task<bool>>> asking = [];

    /// As long as its order is still open there, the platform says it again.
    public static void Map(IEndpointRouteBuilder web, CallServer game) => web.MapPost(PublisherCallback.Path, async (HttpRequest request) =>
    {
        var form = await request.ReadFormAsync();
        return Results.StatusCode(await Take(game, form["userId"].ToString(), form["paymentId"].ToString()) ? StatusCodes.Status200OK : StatusCodes.Status503ServiceUnavailable);
    });

    /// However many say so at once, the platform is asked once.
    public static Task<bool> Take(CallServer game, string user, string id) => asking.GetOrAdd((game, user, id), order => new(() => Settle(order))).Value;

    static async Task<bool> Settle((CallServer Game, string User, string Id) order)
    {
        var (game, user, id) = order;
        try
        {
            if (PlatformAccess.Read(Path.Combine(game.Options.Data, PublisherCallback.Papers)) is not { } access || user == "" || id == "") return false;
            var payment = (await new BatchApi(access).GetPayment(user, id)).GetFirstEntry();
            if (payment?.paymentId != id || payment.status != PaymentStatus.Completed) return false;
            return await game.For(PublisherCallback.PlayerOf(payment.callbackUrl), (player, world) =>
            {
                var isKnown = world.Rows<Session>().Find(player.Id) != null;
                if (isKnown && ProductOf(payment) is { } product) new PaymentModule(player, world).CreditAway(player, $"nuq.{id}", product, world.Now);
                else PutAside(payment, isKnown ? player : null, world);
                return true;
            });
        }
        catch (Exception error) when (CoreApi.IsFailure(error) || error is Refused or ArgumentException)
        {
            Console.Error.WriteLine($"A payment at the publisher's couldn't be checked: {error.Message}");
            return false;
        }
        finally
        {
            asking.TryRemove(order, out _);
        }
    }

    /// Null unless she has paid the whole price of one thing. It may have become cheaper since.
    static StoreTemplateData? ProductOf(Nuq.Payment payment) => payment is { paymentItems: [{ quantity: 1 } item] }
        ? StoreTemplate.All.FirstOrDefault(product => product.NuqProductID == item.itemId && product.Money <= item.unitPrice) : null;

    /// The money is there, but not what it is for: a price may have risen, or somebody has written the order himself. That is for a person to judge.
    static void PutAside(Nuq.Payment payment, Account? player, World world)
    {
        var unclear = world.Rows<UnclearPayment>();
        if (unclear.Find(payment.paymentId!) != null) return;
        unclear.Save(new(payment.paymentId!, player?.Id ?? "", NuqJson.Write(payment), world.Now));
        if (player != null) Post.Send(world, player, "Publisher.Unclear", payment.paymentId!);
        Console.Error.WriteLine($"Somebody has to look at payment {payment.paymentId} from the publisher's");
    }
}

/// Paid at the publisher's, and not made good. Player is empty if nobody here has that name; Said is what the platform tells of it.
[Stored]
public sealed record UnclearPayment([Key] string OrderId, string Player, string Said, ulong Time);
