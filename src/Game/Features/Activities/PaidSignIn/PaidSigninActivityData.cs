namespace Ravok.Game;

/// <summary>The tab of the paid sign-in; its progress is the model's.</summary>
public sealed class PaidSigninActivityData(Network.SignActivityItem signData) : BackOfficeActivityData(0, signData.Config.Base)
{
    public long Identify { get; } = signData.Config.Identify;

    public override CustomizeActivityType ActivityType => CustomizeActivityType.PaidSignIn;

    protected override Data.LanguageData? Words
    {
        get
        {
            if (InPlayersLanguage == null) Log.Error($"找到不语言：{SettingModel.CurrentLanguage.id} 对应的Describe");
            return InPlayersLanguage;
        }
    }

    public (long Start, long End) GetTime() => (BaseData.StartTime, BaseData.EndTime);

    /// <summary>From 1; it changes at the server's midnight.</summary>
    public int GetDay() => ActivityUtil.DaysSince(BaseData.StartTime) + 1;

    public override int GetRedDot() => CustomizeActivityModel.DuePaidSignInGifts().Any() ? 1 : 0;
}
