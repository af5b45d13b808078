namespace Ravok.Rules;

/// <summary>Steps of the first lesson.</summary>
public enum GameStartGuide
{
    None = 0,
    Step1 = 100010,
    Step2 = 100020,
    Step3 = 100030,
    Step4 = 100040,
    Step5 = 100050,
    Step6 = 100060,
}
