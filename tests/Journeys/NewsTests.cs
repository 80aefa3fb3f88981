namespace Velmora.Journeys;

using System.Globalization;
using Velmora.ApiClient;
using Velmora.ApiClient.SeasonPass;
using Velmora.LiveAssets;
using Velmora.Model.Mail;
using Velmora.State;
using Velmora.UI;

public class NewsTests
{
    [Fact]
    public Task A_player_reads_a_notice() => TestPlayer.PlayFromTitle((_, player) =>
    {
        player.EnterLobby();
        var board = LiveAssetManager.Instance;
        player.Until(() => board.IsInitialized);
        Assert.True(board.HasUnreadNotice);
        var news = Widget.Find<EventReleaseNotePopup>();
        news.Show();
        player.Until(() => news.SceneObject.GetAllInChildren<NoticeItem>(inactive: true).Any()); // the board is painted first
        player.Press<EventReleaseNotePopup>(window => window.NoticeTabButton.Cloth);
        for (var i = 0; i < board.NoticeData.Count; i++)
        {
            player.Press<EventReleaseNotePopup>(window => window.SceneObject.GetAllInChildren<NoticeItem>()[i].Button.Strip);
            Assert.Equal(board.NoticeData[i].Contents, news.NoticeView.Contents.Text);
        }

        Assert.False(board.HasUnreadNotice);
    });

    /// <summary>The first task of all is to be there.</summary>
    [Fact]
    public Task A_player_takes_the_reward_of_a_task() => TestPlayer.PlayFromTitle((_, player) =>
    {
        player.EnterLobby();
        player.Until<DialogPopup>().Close(ignoreCloseAnimation: true);
        var board = Widget.Find<QuestPopup>();
        player.Until(() => board.Quests.Count > 0);
        var done = board.Quests.Single(quest => quest is { Complete: true, IsReceivable: true });
        board.Show();
        player.Press<QuestPopup>(_ => board.Tabs[done.QuestType]);
        player.Press<QuestPopup>(_ => board.Scroll.Cells.OfType<QuestCell>().Single(cell => cell.Index == 0).ReceiveButton);
        player.Until<CelebratesPopup>();
        Assert.False(done.IsReceivable);
        Assert.All(
            done.Reward.ItemMap, item => Assert.True(States.Instance.CurrentAvatarState!.Inventory.HasItem(item.ItemId, item.Count)));
    });

    [Fact]
    public Task A_player_takes_what_his_pass_has_earned() => TestPlayer.PlayFromTitle((net, player) =>
    {
        player.EnterLobby();
        var hero = States.Instance.CurrentAvatarState!.Address;
        var passes = ApiClients.Instance.SeasonPassServiceManager;
        player.Until(() => passes.UserSeasonPassDatas.Count == 3);
        var season = passes.CurrentSeasonPassData[PassType.CouragePass];
        player.Wait(
            passes.Client.PostTmpAddexpAsync(new(ZarnID._0x000000000001, $"{hero}", PassType.CouragePass, season.SeasonIndex, 1000)));

        player.Until<DialogPopup>().Close(ignoreCloseAnimation: true); // he has heard where he is
        Widget.Find<SeasonPass>().Show();
        player.Until<SeasonPassNewPopup>().Close(ignoreCloseAnimation: true); // a season is announced once, a little after the window opens
        player.Press<SeasonPass>(pass => pass.ReceiveBtn);
        player.Until(() => passes.UserSeasonPassDatas[PassType.CouragePass].LastNormalClaim == 2);
        player.Wait(net.ProduceAsync(1));
        player.Until(() => States.Instance.CurrentAvatarState!.MailBox.OfType<ClaimItemsMail>().Any());
        Assert.All(season.RewardList.Take(2).SelectMany(reward => reward.Normal.Item), item => Assert.True(
            States.Instance.CurrentAvatarState!.Inventory.HasItem(item.Id, item.Amount), item.Id.ToString(CultureInfo.InvariantCulture)));
        player.Until(() => Widget.Find<SeasonPass>().SceneObject
            .GetAllInChildren<SeasonPassRewardCell>()
            .Count(lantern => lantern.LevelReceived.ActiveSelf)
            == 2);
        player.Until(() => States.Instance.CurrentAvatarState!.MailBox.Any(mail => mail is ClaimItemsMail { New: true }));
        player.Press<SeasonPass>(pass => pass.BackButton);
        player.Until<LobbyMenu>();
    });
}
