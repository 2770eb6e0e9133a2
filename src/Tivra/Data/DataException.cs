namespace Tivra;

public class DataException(string message, Exception? innerException = null) : Exception(message, innerException);

/// <summary>A definition refers to an id that nobody registered.</summary>
public class DataNotFoundException(string message) : DataException(message);
