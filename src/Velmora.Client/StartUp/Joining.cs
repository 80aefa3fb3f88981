namespace Velmora.StartUp;

using System.Globalization;
using System.Runtime.ExceptionServices;
using Libzarn.Crypto;
using R3;
using Velmora.ApiClient;
using Velmora.ApiClient.GraphQL;
using Velmora.ApiClient.Portal;
using Velmora.Art;
using Velmora.Blockchain;
using Velmora.Engine;
using Velmora.Game;
using Velmora.L10n;
using Velmora.Model.State;
using Velmora.Multizarnary;
using Velmora.State;
using Velmora.UI;

/// <summary>The second part of the start: connects with the player's key, and loads his account.</summary>
internal static class Joining
{
    public static async Task RunAsync(ZarnContext context, PrivateKey key)
    {
        var game = Game.Instance;
        var options = context.CommandLineOptions;
        var zarnId = context.SelectedZarnInfo!.ID;
        var progress = Widget.Find<GrayLoadingScreen>();
        progress.ShowProgress(GameInitProgress.ProgressStart);
        var tablesRead = await ConnectAsync(options, key).Timed("[Game] CoLogin()... AgentInitialized Complete in {0}ms.(elapsed)");
        Analyzer.SetZarnId($"{zarnId}");
        Analyzer.SetAgentAddress($"{key.Address}");
        Analyzer.Track("Vantor/Intro/Start/AgentInitialized");
        Widget.Find<SettingPopup>().UpdatePrivateKey(key.ToHexWithZeroPaddings());
        game.SetActionManager();
        ApiClients.Instance.Initialize(options);

        progress.ShowProgress(GameInitProgress.InitTableSheet);
        await tablesRead.Timed("[SyncTableSheetsAsync] The tables were read in {0}ms.");
        var tables = game.TableSheets;
        ArtCatalogue.Tell(tables.ItemSheet, tables.RuneSheet, tables.PetSheet, tables.CustomEquipmentCraftIconSheet);
        Analyzer.Track("Vantor/Intro/Start/TableSheetsInitialized");
        RxProps.Start();
        Event.OnUpdateAddresses.Subscribe(_ => game.SavedPetId = PickPet());

        await CheckPortalAsync(key.Address);
        await Pledge.CheckAsync(zarnId).Timed("[Game] CoCheckPledge()... finished in {0}ms.(elapsed)");
        ApiClients.Instance.SetQelUrl();
        Qel.LoadAsync(key.Address).Forget("The looks of the partner's collection");
        ShowVersionAsync(options).Forget("The version of the node");
        Reminders.Follow();
        progress.ShowProgress(GameInitProgress.ProgressCompleted);
        Analyzer.Track("Vantor/Intro/Start/SecondWidgetCompleted");
        await Frames.Delay(2); // the bar runs to its end before the player's eyes
    }

    /// <summary>Joins the network. The tables are read beside the account, as soon as the agent knows the newest block.</summary>
    /// <returns>The reading of the tables; whatever the chain tells is handled after it.</returns>
    internal static async Task<Task> ConnectAsync(CommandLineOptions options, PrivateKey key)
    {
        TaskCompletionSource<bool> joined = new();
        Task? tables = null;
        var agent = Game.Instance.Agent;
        using var begun = agent.BlockIndexSubject.Take(1).Subscribe(_ => tables = Game.Instance.ActionRenderHandler.ReadTablesAsync());
        var joining = Game.Instance.StartRoutine(agent.Initialize(options, key, joined.SetResult));
        await Frames.Until(() => joined.Task.IsCompleted || joining.Error is not null, double.PositiveInfinity);
        if (joining.Error is { } error)
        {
            ExceptionDispatchInfo.Throw(error); // the program's folder may be gone, for example
        }

        var isJoined = await joined.Task;
        QmDebug.Log($"[LoginScene] Agent initialized. {isJoined}");
        if (!isJoined)
        {
            Analyzer.Track("Vantor/Intro/Start/AgentInitializeFailed");
            throw Game.Instance.Agent is RPCAgent { AwaitsRestore: true }
                ? new AccountAwayException()
                : new NotJoinedException(
                    Game.Instance.Agent is RPCAgent { IsUnreadable: true } ? "ERROR_DOWNLOAD_SHEET_FAILED" : "UI_ERROR_RPC_CONNECTION");
        }

        return tables is null or { IsFaulted: true } ? Game.Instance.ActionRenderHandler.ReadTablesAsync() : tables;
    }

    /// <summary>Asks the portal about the account; one with a patron can play whatever the answer is.</summary>
    private static async Task CheckPortalAsync(Address account)
    {
        var portal = Game.Instance.PortalConnect;
        portal.PlayAs(account);
        if (Game.Instance.IsGuestLogin || SigninContext.HasSignedWithKeyImport)
        {
            return;
        }

        try
        {
            await portal.CheckTokensAsync(account);
        }
        catch (PortalException e) when (States.Instance.PledgeApproved)
        {
            QmDebug.LogWarning($"[Joining] {e.Message}");
        }
    }

    /// <summary>Draws one of the hero's pets by lot.</summary>
    private static int? PickPet()
    {
        int[] pets = [.. States.Instance.PetStates.GetPetStatesAll().OfType<PetState>().Select(pet => pet.PetId)];
        return pets is [] ? null : pets[PresentationRandom.Range(0, pets.Length)];
    }

    /// <summary>Shows the version of the options until the node has told its own.</summary>
    private static async Task ShowVersionAsync(CommandLineOptions options)
    {
        var line = Widget.Find<VersionSystem>();
        var token = options.AppProtocolVersion?.Split('/') ?? [];
        if (token.Length < 2 || !int.TryParse(token[0], CultureInfo.InvariantCulture, out var known))
        {
            QmDebug.LogWarning("[LoginScene] The options name no version of the network.");
            known = 0;
        }

        line.SetVersion(known);
        if (await ApiClients.Instance.RpcGraphQlClient.QueryNodeAppProtocolVersionAsync() is not { } told)
        {
            QmDebug.LogWarning("[LoginScene] ApplyNodeAppProtocolVersion()... node APV is null, keep using local APV.");
            return;
        }

        if (told == known)
        {
            QmDebug.Log($"[LoginScene] APV from node confirmed: {told}");
        }
        else
        {
            QmDebug.LogWarning($"[LoginScene] APV mismatch detected. local: {known}, node: {told}. Applying node APV.");
        }

        line.SetVersion(told);
    }
}

/// <summary>The node must restore the account first. The player has been told already.</summary>
internal sealed class AccountAwayException() : Exception("The states of the account must be restored first.");

/// <summary>There is no way to the network. The message is for the player, and says what he can do.</summary>
internal sealed class NotJoinedException(string key) : Exception(L10nManager.Localize(key));
