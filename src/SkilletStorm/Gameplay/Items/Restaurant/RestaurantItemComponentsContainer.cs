/*
 * Holds the records from which a kitchen item is built and by which it later behaves. SetData
 * walks the kinds listed in a ComponentData and reads the record of each known kind into its field
 * through ExtractComponentData, which finds the JSON text by the kind's position in the list. A
 * field stays null when its kind is not listed, and the controller takes that null to mean that
 * the item lacks this behaviour. The records are shared and not only read: fitting the kitchen to
 * a narrow screen changes realPositionData in place.
 */
namespace Gameplay;

/// <summary>All that is known of a kitchen item before it is built: its picture and the record of each of its components.</summary>
public sealed class RestaurantItemComponentsContainer
{
    /// <summary>A template for an item with a skeleton, a sprite for a large picture, else the atlas that holds its pictures.</summary>
    public StageObject? object_s;

    /// <summary>The kinds of the components in the order of the file, which is also that in which they react.</summary>
    public List<string> componentOrderList = [];

    /// <summary>
    /// The one record no item can be built without: BuildItem throws when it is null. It gives the
    /// parent, the number of parts and their normal rects.
    /// </summary>
    public RestaurantItemData? restaurantItemData;
    public CreateOtherItemWhenChangeStateData? createOtherItemWhenChangeStateData;
    /// <summary>
    /// When null, the number of parts that may be shown is simply the number of positions;
    /// otherwise it is the current quantity less the active parts.
    /// </summary>
    public CreationConditionsData? creationConditionsData;
    public CreationSpineStateData? creationSpineStateData;
    public InteractToChangeStateData? interactToChangeStateData;
    public InteractToCreateOtherItemData? interactToCreateOtherItemData;
    public InteractToHideData? interactToHideData;
    /// <summary>
    /// OnInteractToServe reads this without a null check, so it may be called only for items that
    /// have the record.
    /// </summary>
    public InteractToServeData? interactToServeData;
    public StateFlowData? stateFlowData;
    public DrinkMachineData? drinkMachineData;
    public TriggerDrinkMachineData? triggerDrinkMachineData;
    public ShowFoodTimerData? showFoodTimerData;
    public ChangeStateToChangeStateData? changeStateToChangeStateData;
    public AnimationMeaningData? animationMeaningData;
    public ImageMeaningData? imageMeaningData;
    /// <summary>
    /// Can move parts on certain screen ratios or keep the item out of the kitchen altogether.
    /// </summary>
    public SpecificScreenConfigData? specificScreenConfigData;
    public CoupleData? coupleData;
    /// <summary>
    /// When set, the parts are built without an image and their pictures are placed piece by piece.
    /// </summary>
    public CollectionItemData? collectionItemData;
    /// <summary>
    /// Rects by upgrade, then part, then piece. An item that is no collection uses piece 0.
    /// </summary>
    public UpgradePositionsData? upgradePositions;
    public SamePositionData? samePositionData;
    public SplitData? splitData;
    public RealPositionData? realPositionData;
    /// <summary>
    /// Has the same record type as changeStateToChangeStateData but is filled from a kind of its
    /// own, so an item can have both.
    /// </summary>
    public ChangeStateToChangeStateData? drinkFallData;
    public SpineCompleteData? spineComplete;
    public SoundMasterData? soundMaster;
    public ImageByLevelData? imageByLevel;
    public SmokeItemData? smokeItemData;
    public HeatTimerConfigData? heatTimerData;

    public RestaurantItemComponentsContainer() { }
    /// <summary>
    /// Sets the picture only; the records stay null until SetData is called.
    /// </summary>
    public RestaurantItemComponentsContainer(StageObject? graphic) => object_s = graphic;
    public RestaurantItemComponentsContainer(ComponentData data) => SetData(data);

    /// <summary>Kinds that nobody knows stay in the order and do nothing.</summary>
    public void SetData(ComponentData data)
    {
        // Keeps the very list of the data, not a copy, so a later change to one shows in the
        // other.
        componentOrderList = data.types;
        foreach (var kind in data.types)
        {
            // The names must match exactly, including the "Gameplay." that some of them carry. A
            // new component needs a field above and a case here, or its record is passed over
            // without an error.
            switch (kind)
            {
                case "RestaurantItem": Read(out restaurantItemData); break;
                case "CreateOtherItemWhenChangeState": Read(out createOtherItemWhenChangeStateData); break;
                case "CreationConditions": Read(out creationConditionsData); break;
                case "CreationSpineState": Read(out creationSpineStateData); break;
                case "InteractToChangeState": Read(out interactToChangeStateData); break;
                case "InteractToCreateOtherItem": Read(out interactToCreateOtherItemData); break;
                case "InteractToHide": Read(out interactToHideData); break;
                case "InteractToServe": Read(out interactToServeData); break;
                case "StateFlow": Read(out stateFlowData); break;
                case "DrinkMachine": Read(out drinkMachineData); break;
                case "TriggerDrinkMachine": Read(out triggerDrinkMachineData); break;
                case "ShowFoodTimer": Read(out showFoodTimerData); break;
                case "ChangeStateToChangeState": Read(out changeStateToChangeStateData); break;
                case "AnimationMeaning": Read(out animationMeaningData); break;
                case "ImageMeaning": Read(out imageMeaningData); break;
                case "SpecificScreenConfig": Read(out specificScreenConfigData); break;
                case "Couple": Read(out coupleData); break;
                case "Gameplay.CollectionItem": Read(out collectionItemData); break;
                case "Gameplay.UpgradePositions": Read(out upgradePositions); break;
                case "SamePosition": Read(out samePositionData); break;
                case "Split": Read(out splitData); break;
                case "RealPosition": Read(out realPositionData); break;
                case "Gameplay.DrinkFall": Read(out drinkFallData); break;
                case "Gameplay.SpineComplete": Read(out spineComplete); break;
                case "Gameplay.SoundMaster": Read(out soundMaster); break;
                case "Gameplay.ImageByLevel": Read(out imageByLevel); break;
                case "SmokeItem": Read(out smokeItemData); break;
                case "HeatTimerConfig": Read(out heatTimerData); break;
            }
            // The type to read follows from the field given as out, so a case names only its
            // field. If reading throws, the fields of earlier kinds remain filled.
            void Read<T>(out T record) => record = ExtractComponentData<T>(data, kind);
        }
    }

    /// <summary>The record of the first component of that kind.</summary>
    public static T ExtractComponentData<T>(ComponentData data, string kind)
    {
        // Finds the first match, so a kind listed twice is read twice from the same record: with
        // A, B, A both reads of A use entry 0.
        var at = data.types.IndexOf(kind);
        if (at < 0) throw Failed($"ExtractComponentData fail index = -1: {typeof(T).FullName}");
        try
        {
            // types and datas run in parallel: the record of types[2] is datas[2]. A text that
            // reads as null is treated as a failure and does not leave an empty field.
            return Json.Read<T>(data.datas[at]) ?? throw Failed($"{kind} has no record");
        }
        catch (System.Text.Json.JsonException e)
        {
            // Turns a JSON error into the same exception type as the other failures here, so that
            // the message also names the path.
            throw Failed(e.Message);
        }
    }

    /// <summary>
    /// Returns the exception and leaves the throw to the caller, which lets it stand in a throw
    /// expression after ??.
    /// </summary>
    static InvalidDataException Failed(string reason) => new($"Error: {reason}, path: {LoadRestaurantManager.path}");
}
