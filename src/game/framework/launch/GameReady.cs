/*
 * Chains the callback-driven steps in one routine, which waits on local flags and finally hands
 * over by enabling the start component.
 */
using System.Collections;
using QuorrinWorld.Engine;
using QuorrinWorld.Services;

namespace QuorrinWorld;

/// <summary>Runs the launch: tracking permission and privacy notice, then the logo, then the main scene.</summary>
public sealed class GameReady : Script
{
    const float PauseBeforeLogo = 0.3f;

    public required GameStartAnim starthandle { get; init; }

    protected override void Start() => Node.Run(GetReady());

    IEnumerator GetReady()
    {
        var isAgreed = false;
        ATT.OnReady(isAllowed =>
        {
            starthandle.attyes = isAllowed;
            TazuUser.ShowPrivacyAtFirst(() => isAgreed = true);
        });
        yield return Wait.Until(() => isAgreed);
        yield return Wait.Seconds(PauseBeforeLogo);
        CPManager.Instance.DoInit();

        var isLogoOver = false;
        // Subscribed before playing, because PlayAnim raises the event at once when the logo can't
        // be played.
        OrbelinAnim.Instance.onAnimFin += () => isLogoOver = true;
        OrbelinAnim.Instance.PlayAnim();
        yield return Wait.Until(() => isLogoOver);
        // Its Start reads attyes, so the permission answer must be stored by now.
        starthandle.Enabled = true;
    }
}
