namespace RoyalPass;

/// <summary>What a season holds, with the player's way through it.</summary>
public sealed partial class RoyalPassGiftData
{
    const string Free = "FREE";

    public List<GiftMilestoneData> gifts = [];
    public GiftBonusBankData bonusBank = new();
    public RoyalPassThemeData themeData = new();

    static DataRoyalPass Saved => DataManager.GetDataModel().dataRoyalPass;

    GiftMilestoneData Last => gifts[^1];

    /// <summary>Throws when the file lacks something or cannot be read.</summary>
    public static RoyalPassGiftData Load_Data(string fileId)
    {
        var rewards = Json.Read<RoyalPassRewardData[]>(Take("reward"))!;
        var bank = Json.Read<RoyalPassBonusBankData>(Take("bonus_bank"))!;
        var theme = AssetBundleLoader.Instance.LoadAssetFromBundle<string>(fileId, "theme");
        if (theme == null) StageLog.Info("royal: not have theme data, will be set as default");
        var free = rewards.Where(row => row.type == Free).OrderBy(row => row.step).ToArray();
        var pass = rewards.Where(row => row.type != Free).OrderBy(row => row.step).ToArray();
        if (free.Length == 0 || free.Length != pass.Length)
            throw new InvalidDataException($"The season {fileId} has {free.Length} free gifts and {pass.Length} of the pass");
        return new()
        {
            gifts = [.. free.Select((row, i) => new GiftMilestoneData { id = row.step, score = row.maxScore, freeGift = Gift(row), passGift = Gift(pass[i]) })],
            bonusBank = new() { numStep = bank.numStep, score = bank.score, gift = Json.Read<GiftData>(bank.rewardGift)! },
            themeData = theme == null ? new() : Json.Read<RoyalPassThemeData>(theme) ?? new(),
        };

        string Take(string asset) => AssetBundleLoader.Instance.LoadAssetFromBundle<string>(fileId, asset)
            ?? throw new InvalidDataException($"The season {fileId} has no \"{asset}\"");
    }

    static GiftSmallData Gift(RoyalPassRewardData row) => new()
    {
        idMilestone = row.step, id = row.id, isFree = row.type == Free, idChest = row.idChest, gifts = Json.Read<List<GiftData>>(row.rewardGift) ?? [],
    };

    // Sums

    public int Get_MaxChefStarMilestone() => gifts.Sum(step => step.score);

    public int Get_MaxChefStar() => Get_MaxChefStarMilestone() + bonusBank.Get_MaxStar();

    /// <summary>What the bank pays for so many stars.</summary>
    public int Get_BonusBankPoint_ByData(int stars) => bonusBank.score > 0 ? CalculateBankChefStar(stars / bonusBank.score) : 0;

    public int Get_BonusBankPoint() => Get_BonusBankPoint_ByData(Get_ChefStarBank());

    public int CalculateBankChefStar(int steps) => bonusBank.Get_GiftBankInStep() * steps;

    /// <summary>How many stars a step takes; past the last one it is a step of the bank.</summary>
    public int Get_TotalStar_InLevel(int level) => gifts.Find(step => step.id == level)?.score ?? (level > Last.id ? bonusBank.score : 0);

    public int Get_TotalStar_ToLevel(int level) => gifts.TakeWhile(step => step.id <= level).Sum(step => step.score);

    /// <summary>The step that a number of stars falls into.</summary>
    public int Get_NewRpLevel(int stars) => gifts.Find(step => stars < Get_TotalStar_ToLevel(step.id))?.id ?? Last.id + 1;

    // Where the player is

    public int Get_ChefStar() => Saved.CHEF_STAR;
    public int Get_PreviousChefStar() => Saved.CHEF_STAR_PREVIOUS;
    public int Get_ChefStarBank() => Saved.CHEF_STAR_BONUS_BANK;
    public int Get_RPLevel() => Saved.ROYAL_PASS_LEVEL;
    public void Set_PreviousChefStar(int value) => Saved.CHEF_STAR_PREVIOUS = value;

    /// <summary>Enough stars open the bank for good.</summary>
    /// <param name="isCheckPre">Asks about these stars alone, also when the bank is open by now.</param>
    public bool Is_ReachBonusBank(int stars, bool isCheckPre)
    {
        if (Saved.BONUS_BANK == 1 && !isCheckPre) return true;
        if (stars < Get_MaxChefStarMilestone()) return false;
        Saved.BONUS_BANK = 1;
        return true;
    }

    /// <summary>Takes the player to the step that the stars lead to, with its gifts.</summary>
    public void Set_RPLevel(int stars)
    {
        var level = Saved.ROYAL_PASS_LEVEL = Get_NewRpLevel(stars);
        if (level > Last.id)
        {
            Saved.BONUS_BANK = 1;
            var before = Saved.CHEF_STAR_BONUS_BANK;
            Saved.CHEF_STAR_BONUS_BANK = Math.Min(stars - Get_MaxChefStarMilestone(), bonusBank.Get_MaxStar());
            EventRoyalPassController.Log(RoyalPassLogSystem.ROYAL_PASS_ACTION.ADD_SCORE_BANK, DataUtils.Key(Saved.CHEF_STAR_BONUS_BANK - before));
        }
        Set_GiftUnclaimed(level, true);
    }

    // The pass

    public bool Is_BuyPass() => Saved.RP_IAP == 1;

    public void Set_BuyIAP(bool isBuy)
    {
        Saved.RP_IAP = isBuy ? 1 : 0;
        if (isBuy) EventRoyalPassController.Log(RoyalPassLogSystem.ROYAL_PASS_ACTION.PURCHASE, "Success");
    }

    public bool Is_ClaimedBank() => Saved.IS_BANK_CLAIMED == 1;

    public void Set_ClaimedBank(bool value) => Saved.IS_BANK_CLAIMED = value ? 1 : 0;

    /// <summary>There is something in the bank, and the player may have it.</summary>
    public bool Is_BankWaiting() => Get_BonusBankPoint() > 0 && Is_BuyPass() && !Is_ClaimedBank();

    /// <summary>A season may not end without these.</summary>
    public bool Is_AnythingWaiting() => Get_GiftsUnclaimed().Count > 0 || Is_BankWaiting();

    public bool Is_HasTutorial() => Saved.FIRST_TIME == 0;

    public void Set_DoneFirstTime()
    {
        Saved.FIRST_TIME = 1;
        EventRoyalPassController.Join("Tutorial");
    }
}
