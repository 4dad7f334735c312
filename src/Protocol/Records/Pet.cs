/*
 * Reports one summoning: the pets and goods it brought, and the free tries left.
 */
namespace com.zevazozadu.qv.modules.pet;

/// <summary>What a summoning brought.</summary>
[Message(728)]
public partial class PetCallResultDto : GeneralResponse
{
    [Field(2)] public List<PetItem> petItems;
    [Field(3)] public int freeTimesCd;
    [Field(4)] public int remainFreeTimes;
    [Field(5)] public List<ItemDto> goodsItem;
}
