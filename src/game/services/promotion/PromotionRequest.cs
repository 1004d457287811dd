using QuorrinWorld.Engine;

namespace QuorrinWorld.Services;

/// <summary>A request to a promotion server. A routine yields it to wait for the answer.</summary>
sealed class PromotionRequest : IWait
{
    /// <summary>Servers know two platforms: this one stands for everything that isn't Android.</summary>
    static string Platform => OperatingSystem.IsAndroid() ? "android" : "ios";

    WebAnswer? answer;

    /// <param name="format">The address, with {0} for the game's id, {1} for the platform and {2} for a number that defeats caches.</param>
    public PromotionRequest(string server, string format)
    {
        var world = World.Current;
        Address = server + string.Format(format, WebAddresses.AppId, Platform, world.Random.NextDouble().ToString("0.#######"));
        world.Web.Get(Address, arrived => answer = arrived);
    }

    public string Address { get; }

    public bool IsOver => answer != null;

    public WebAnswer Answer => answer ?? throw new InvalidOperationException("the answer has not arrived yet");
}
