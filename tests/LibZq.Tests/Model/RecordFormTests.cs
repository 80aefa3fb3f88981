namespace Velmora.Tests.Model;

using System.Reflection;
using Libzarn.Crypto;
using LibZq.Model.Order;
using Tagvex;
using Tagvex.Types;
using Velmora.Model;
using Velmora.Model.AdventureBoss;
using Velmora.Model.Arena;
using Velmora.Model.Collection;
using Velmora.Model.Event;
using Velmora.Model.Faucet;
using Velmora.Model.GrandFinale;
using Velmora.Model.InfiniteTower;
using Velmora.Model.Market;
using Velmora.Model.Stake;
using Velmora.Model.State;
using static Velmora.Tests.Model.Forms;

/// <summary>Every record as it is written, and the older forms that it is still read from. All trees are written by hand.</summary>
public class RecordFormTests
{
    private const string Agent = $"[{One} 1 {{ 0x00000000: {Two} 0x02000000: {One} }} [] \"3\"]";
    private const string Slots = "[\"0\" \"Default\" \"Stat\" false \"10001\"]";

    private const string Order =
        $"\"oi\": {Id} \"ti\": {Id} \"sbi\": \"5\" \"ebi\": \"36005\" \"sga\": {One} \"p\": {Price} " +
        "\"cp\": \"7\" \"l\": \"2\" \"ii\": \"10100\" \"item_count\": \"1\"";

    private const string Contract =
        "[\"stake_contract\" 1 \"StakeRegularFixedRewardSheet_V2\" \"StakeRegularRewardSheet_V5\" 50400 201600]";

    private const string ArenaInfo =
        $"\"avatarAddress\": {Two} \"agentAddress\": {One} \"avatarName\": \"Ann\" \"arenaRecord\": {{ \"win\": \"1\" \"lose\": \"2\" \"draw\": \"3\" }} " +
        "\"level\": \"4\" \"armorId\": \"10200000\" \"combatPoint\": \"500\" \"active\": true \"dailyChallengeCount\": \"5\" \"score\": \"1100\" \"receive\": false";

    private const string Raider =
        $"[\"9\" \"8\" \"7\" \"3\" \"1\" \"2\" \"3\" \"4\" \"500\" \"6\" \"10200000\" {Two} \"Ann\" \"2\" \"77\" FLAG]";

    private const string MonsterRewards = "[{ \"id\": \"30200\" \"q\": \"2\" }]";

    /// <summary>The current form and, where there are any, the older ones.</summary>
    public static TheoryData<Type, string, string[]> Records => new()
    {
        {
            typeof(AgentState),
            Agent,
            [
                $"{{ \"address\": {One} \"avatarAddresses\": {{ 0x00000000: {Two} 0x02000000: {One} \"0\": {One} }} \"s\": \"3\" }}",
                $"{{ \"a\": {One} \"avatarAddresses\": {{ 0x00000000: {Two} 0x02000000: {One} }} \"s\": \"3\" }}",
            ]
        },
        { typeof(AdminState), $"{{ \"admin_address\": {One} \"valid_until\": \"99\" \"address\": {Fixed("06")} }}", [] },
        {
            typeof(AuthorizedMinersState),
            $"{{ \"Miners\": [{One} {Two}] \"Interval\": \"2\" \"ValidUntil\": \"9\" \"address\": {Fixed("0c")} }}", []
        },
        {
            typeof(GoldCurrencyState),
            $"{{ \"currency\": {{ \"ticker\": \"QMZ\" \"decimalPlaces\": 0x02 \"minters\": [{One}] }} \"initialSupply\": 5 \"address\": {Fixed("0a")} }}",
            []
        },
        {
            typeof(GoldCurrencyState),
            $"{{ \"currency\": {{ \"ticker\": \"QMZ\" \"decimalPlaces\": 0x02 \"minters\": null }} \"address\": {Fixed("0a")} }}",
            []
        },
        { typeof(GoldBalanceState), $"{{ \"address\": {One} \"Gold\": {Price} }}", [] },
        { typeof(CreditsState), $"{{ \"Names\": [\"Bob\" \"Ann\"] \"address\": {Fixed("0d")} }}", [] },
        { typeof(CpState), "[\"1234\"]", [] },
        {
            typeof(CombinationSlotState),
            $"{{ \"unlockBlockIndex\": \"30\" \"startBlockIndex\": \"10\" \"index\": 1 \"isUnlocked\": true \"petId\": \"7\" \"address\": {One} }}",
            [$"{{ \"unlockBlockIndex\": \"30\" \"startBlockIndex\": \"10\" \"index\": 1 \"isUnlocked\": false \"petId\": \"7\" \"a\": {One} }}"]
        },
        {
            typeof(CombinationSlotState),
            $"{{ \"unlockBlockIndex\": \"30\" \"startBlockIndex\": \"0\" \"index\": 0 \"isUnlocked\": true \"address\": {One} }}",
            [$"{{ \"unlockBlockIndex\": \"30\" \"petId\": null \"address\": {One} }}"]
        },
        { typeof(ArenaInformation), $"[{One} 1 2 3 4 5]", [] },
        { typeof(ArenaScore), $"[{One} 1010]", [] },
        { typeof(ArenaParticipants), $"[{One} [{Two} {One}]]", [] },
        { typeof(ArenaParticipant), $"[1 {One} \"Ann\" 10200000 5 500 1010 7 1 2 3 4 99]", [] },
        { typeof(ArenaResult), "[true 10200000 5 500]", [] },
        { typeof(ArenaAvatarState), $"[{One} [{Id}] []]", [] },
        { typeof(ArenaAvatarState), $"[{One} [] [{Id}] \"12345\"]", [] },
        { typeof(ArenaInfo), $"{{ {ArenaInfo} }}", [] },
        {
            typeof(ArenaInfo),
            $"""
            {"{"}
              "avatarAddress": {Fixed("00")} "agentAddress": {Fixed("00")} "avatarName": "" "arenaRecord": {"{"} "win": "0" "lose": "0" "draw": "0" {"}"}
              "level": "0" "armorId": "0" "combatPoint": "0" "active": false "dailyChallengeCount": "0" "score": "0" "receive": true
            {"}"}
            """,
            ["{ \"receive\": true }"]
        },
        {
            typeof(WeeklyArenaState),
            $"{{ \"address\": {One} \"resetIndex\": \"5\" \"ended\": true \"map\": {{ {Two}: {{ {ArenaInfo} }} }} }}",
            []
        },
        {
            typeof(WeeklyArenaState),
            $"{{ \"address\": {One} \"resetIndex\": \"0\" \"ended\": false \"map\": {{}} }}",
            [$"{{ \"address\": {One} \"ended\": false \"map\": {{}} }}"]
        },
        { typeof(SeasonInfo), "[\"3\" \"1000\" \"1600\" \"1800\" \"206007\"]", [] },
        { typeof(BountyBoard), $"[\"3\" [[{One} \"Ann\" {Price} 2 true]] \"600201\" null null \"10001\"]", [] },
        { typeof(ExploreBoard), "[3 1 2 3 4 5]", [] },
        { typeof(ExploreBoard), "[3 1 2 3 4 5 \"600201\" null]", [] },
        { typeof(ExploreBoard), $"[3 1 2 3 4 5 null \"10001\" {Two} \"Ann\" {Price}]", [] },
        { typeof(Explorer), $"[{One} \"Ann\" 1 2 5 3 4 6 true]", [] },
        { typeof(ExplorerList), $"[3 [[{One} \"Ann\"] [{Two} \"A\"] [{Two} \"a\"] [{Two} \"b\"]]]", [] },
        { typeof(WorldBossState), "[\"205005\" \"2\" 900 \"1\" \"100\" 77]", [] },
        { typeof(WorldBossState), "[\"205005\" \"2\" 900 \"1\" \"100\" 0]", ["[\"205005\" \"2\" 900 \"1\" \"100\"]"] },
        { typeof(RaiderState), Raider.Replace("FLAG", "true"), [] },
        { typeof(RaiderState), Raider.Replace("FLAG", "false"), [Raider.Replace("FLAG", "")] },
        { typeof(WorldBossKillRewardRecord), "[[\"1\" true] [\"2\" false]]", ["[[\"2\" false] [\"1\" true]]"] },
        { typeof(CollectionState), "[[3 5 7]]", ["[[7 3 5]]"] },
        { typeof(FungibleCollectionMaterial), "[0 30200 5]", [] },
        { typeof(NonFungibleCollectionMaterial), $"[1 10100 1 {Id} 3 true]", [] },
        { typeof(FungibleItemValue), $"[{Digest} 4]", [] },
        { typeof(Contract), Contract, [] },
        { typeof(StakeState), $"[\"stake_state\" 3 {Contract} 1000 0]", [] },
        {
            typeof(LegacyStakeState),
            $"{{ \"address\": {One} \"cbi\": 201600 \"sbi\": 0 \"rbi2\": 7 \"ach\": {{ \"1\": 2 }} }}",
            [$"{{ \"a\": {One} \"cbi\": 201600 \"sbi\": 0 \"rbi2\": 7 \"ach\": {{ \"1\": 2 }} }}"]
        },
        {
            typeof(MonsterCollectionState),
            $"{{ \"a\": {One} \"l\": \"1\" \"sbi\": \"2\" \"rbi2\": \"3\" }}",
            [$"{{ \"address\": {One} \"l\": \"1\" \"sbi\": \"2\" \"rbi2\": \"3\" \"ebi\": \"4\" \"rl\": \"5\" }}"]
        },
        {
            typeof(MonsterCollectionState0),
            $$"""
            {
              "address": {{One}} "l": "1" "sbi": "2" "rbi2": "3" "ebi": "4" "rl": "5" "ed": true "rlm": { "1": {{MonsterRewards}} }
              "rm": { "1": { "typeId": "monsterCollection.result" "id": {{Id}} "aa": {{Two}} "mcr": {{MonsterRewards}} } }
            }
            """,
            []
        },
        {
            typeof(MonsterCollectionState0),
            $"{{ \"address\": {One} \"l\": \"1\" \"sbi\": \"2\" \"rbi2\": \"3\" \"ebi\": \"0\" \"rl\": \"0\" \"ed\": false \"rlm\": {{}} \"rm\": {{}} }}",
            [$"{{ \"a\": {One} \"l\": \"1\" \"sbi\": \"2\" \"rbi2\": \"3\" }}"]
        },
        { typeof(ShopState), $"{{ \"address\": {Fixed("00")} \"products\": {{ {Id}: {ShopItem} }} }}", [] },
        { typeof(ShardedShopState), $"{{ \"address\": {One} \"pr\": [{ShopItem}] }}", [] },
        { typeof(ShardedShopStateV2), $"{{ \"address\": {One} \"odl\": [{{ {Order} }}] }}", [] },
        { typeof(OrderDigestListState), $"{{ \"a\": {One} \"orl\": [{{ {Order} }}] }}", [] },
        { typeof(MarketState), $"[{Two} {One}]", [] },
        {
            typeof(RedeemCodeState),
            $"{{ \"address\": {Fixed("05")} \"map\": {{ 0x02: {{ \"rewardId\": \"1\" }} 0x03: {{ \"rewardId\": \"2\" \"userAddress\": {Two} }} }} }}",
            []
        },
        { typeof(InfiniteTowerInfo), $"[{One} \"7\" \"1\" \"2\" \"3\" \"4\" \"5\" \"6\"]", [] },
        { typeof(InfiniteTowerBoardState), "[7 99 [[5 3] [2 3]]]", [] },
        { typeof(InfiniteTowerBoardState), "[0 0 []]", ["[7 99]"] },
        { typeof(EventDungeonInfo), "[\"1\" \"2\" \"3\" \"10010005\"]", [] },
        { typeof(GrandFinaleInformation), $"[{One} [[{One} true] [{Two} false]]]", [$"[{One} [[{Two} false] [{One} true]]]"] },
        { typeof(RuneState), "[\"10001\" \"3\"]", [] },
        { typeof(AllRuneState), "[[\"10001\" \"3\"] [\"10002\" \"0\"]]", ["[[\"10002\" \"0\"] [\"10001\" \"3\"] null]"] },
        { typeof(RuneSlotState), $"[\"Arena\" [{Slots}]]", [] },
        { typeof(ItemSlotState), $"[\"Raid\" [] [{Id}]]", [] },
        { typeof(PetState), "[\"7\" \"1\" \"99\"]", [] },
        { typeof(FaucetRuneInfo), "[\"10001\" \"5\"]", [] },
        { typeof(RankingMapState), $"{{ \"address\": {One} \"map\": {{}} }}", [] },
        {
            typeof(RankingInfo),
            $"""
            {"{"}
              "avatarAddress": {Two} "agentAddress": {One} "armorId": "10200000" "level": "5" "avatarName": "Ann" "exp": "77"
              "stageClearedBlockIndex": "8" "updatedAt": "9"
            {"}"}
            """,
            []
        },
    };

    [Theory]
    [MemberData(nameof(Records))]
    public void Forms_of_records(Type type, string current, string[] older)
    {
        foreach (var form in older.Prepend(current))
        {
            Trees.Equal(current, Write(Read(type, Tree.Of(form))));
        }
    }

    [Fact]
    public void Records_that_are_told_their_address()
    {
        var address = new Address(Tree.Of(One));
        Trees.Writes("[\"5\" \"9\" [\"3\" \"1\"]]", new CrystalRandomSkillState(address, (List)Tree.Of("[\"5\" \"9\" [\"3\" \"1\"]]")));
        Trees.Writes("[\"5\" \"98\"]", new HammerPointState(address, (List)Tree.Of("[\"5\" \"98\"]")));
        Trees.Writes($"[{Crystal} \"3\"]", new CrystalCostState(address, (List)Tree.Of($"[{Crystal} \"3\"]")));
    }

    private static string Fixed(string last) => $"0x{new string('0', 38)}{last}";

    private static object Read(Type type, IValue form)
    {
        var constructor = type.GetConstructor([form.GetType()]) ?? type.GetConstructor([typeof(IValue)]);
        return constructor!.Invoke(BindingFlags.DoNotWrapExceptions, null, [form], null);
    }

    private static IValue Write(object record) => record switch
    {
        IState state => state.Serialize(),
        ITagvexable tagvexable => tagvexable.Encoded,
        ExploreBoard board => board.Encoded(),
        FaucetRuneInfo info => info.Serialize(),
        _ => throw new ArgumentException(record.GetType().Name),
    };
}
