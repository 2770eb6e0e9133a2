using Tivra;

namespace Brannock.Store;

public interface IIAPProductData : IStaticData;

public class IAPProductData() : StaticData(""), IIAPProductData;

/// <summary>What is sold while a stage is played.</summary>
public interface IStoreData : IStaticData;
