/*
 * Asks for consent in a popup whose buttons publish one shared event that carries a PolicyBtnType.
 * OnEvent switches on that value: accepting stores the consent and closes, the two links open
 * their pages and leave the popup standing, and Close shuts down the runtime as well as the
 * window. ConsentDue reads the stored consent to decide whether this window is due.
 */
using Engine;
using Engine.Ui;
using GoldenApples.Common;
using GoldenApples.Composition;
using GoldenApples.Config;
using GoldenApples.Services;

namespace GoldenApples.Ui;

/// <summary>Asks for the player's consent. There is no way past it but to accept or to leave.</summary>
public sealed class PrivacyPolicy : Contractor
{
    public enum PolicyBtnType
    {
        Accept = 0,
        TermsOfUse = 1,
        PrivacyPolicy = 2,
        Close = 3,
    }

    protected override void InstallBindings() => BindController<Controller>().BindEvent<PolicyBtnClick>();

    /// <summary>
    /// One hub serves several buttons, with the type as its argument. A new button needs a value in
    /// the enum and a case in OnEvent, as the switch passes over values it doesn't know.
    /// </summary>
    public sealed class PolicyBtnClick : EventHub<PolicyBtnClick, PolicyBtnType>;

    public sealed class Controller(
        PrivacyPolicyView view, IWindowHandler windowHandler, PrivacyPolicyDataHolder policy, Links links, Runtime runtime)
        : Controller<PrivacyPolicyView>(view, windowHandler), PolicyBtnClick.ISubscribed
    {
        public void OnEvent(PolicyBtnType type)
        {
            switch (type)
            {
                case PolicyBtnType.Accept:
                    // Stored before the closing, so that whatever the closing sets off already
                    // finds the consent given.
                    policy.MatureAccepted = true;
                    Close();
                    break;
                case PolicyBtnType.TermsOfUse:
                    // No Close here: after reading, the player still has to answer.
                    links.Open(SocialNetworks.TermsOfUse);
                    break;
                case PolicyBtnType.PrivacyPolicy:
                    links.Open(SocialNetworks.PrivacyPolicy);
                    break;
                case PolicyBtnType.Close:
                    runtime.Close();
                    Close();
                    break;
            }
        }
    }
}

public sealed class PrivacyPolicyView : Popup<PrivacyPolicy>
{
    public override WindowType Type => WindowType.PrivacyPolicy;

    /// <summary>
    /// Closed is left unset, unlike in the other popups with a sheet. An action there that merely
    /// closed the window would let the player past without consent.
    /// </summary>
    protected override Sheet Compose() => new()
    {
        Title = "POLICY_TITLE",
        Body =
        {
            Children =
            {
                new BodyText { Term = "POLICY_TEXT", Width = 860, Size = 30 },
                new Stack
                {
                    Along = Along.Right, Gap = 24, Shift = 0.5f,
                    Children =
                    {
                        Link("POLICY_TERMS_OF_USE", PrivacyPolicy.PolicyBtnType.TermsOfUse),
                        Link("POLICY_PRIVACY", PrivacyPolicy.PolicyBtnType.PrivacyPolicy),
                    },
                },
                new BlockButton
                {
                    Name = "Accept", Term = "POLICY_ACCEPT", Icon = "check", Height = 112,
                    Clicked = () => Publish<PrivacyPolicy.PolicyBtnClick, PrivacyPolicy.PolicyBtnType>(PrivacyPolicy.PolicyBtnType.Accept),
                },
            },
        },
    };

    /// <summary>
    /// The click handler captures the type, so each link publishes its own.
    /// </summary>
    private BlockButton Link(string term, PrivacyPolicy.PolicyBtnType type) => new()
    {
        Term = term, Icon = "paper", Tone = Tone.Sky, Height = 80, IconSize = 44, Label = { Size = 30 },
        Clicked = () => Publish<PrivacyPolicy.PolicyBtnClick, PrivacyPolicy.PolicyBtnType>(type),
    };
}
