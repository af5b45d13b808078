namespace Ravok.Rules;

/// <summary>Steps of the harvest lesson.</summary>
public enum CollectGuide
{
    None = 0,
    Step1 = 400010,
    Step2 = 400020,
    Step3 = 400030,
    Step4 = 400040,
    Step5 = 400050,
    Step6 = 400060,
    Step7 = 400070,
}
