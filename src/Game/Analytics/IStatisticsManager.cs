namespace Hemline;

/// What is told about how the game is played. A service takes up only what it counts.
public interface IStatisticsManager
{
    void FirstLoginEvent() { }
    void WatchCGEvent() { }
    void GuideGachaEvent() { }
    void StartStageEvent(int stageID) { }
    void FinishStageEvent(int stageID) { }
    void FinishActivityStageEvent(int stageID, int index) { }
    void StartDanceStoryEvent() { }
    void BtnCollectClickedEvent() { }
    void BoxGachaOneEvent() { }
    void BoxGachaTenEvent() { }
    void DiamondGachaOneEvent() { }
    void DiamondGachaTenEvent() { }
    void GetMoneyGachaOneEvent() { }
    void GetMoneyGachaTenEvent() { }
    void PrayGachaGachaOneEvent() { }
    void PrayGachaGachaTenEvent() { }
    void OptionalGachaOneEvent() { }
    void OptionalGachaThreeEvent() { }
    void DanceCollectExceed1100Event() { }

    /// In yen.
    void InAppPurchaseEvent(string productID, double amount, string transactionID) { }
}
