global using Sheets = System.Collections.Generic.Dictionary<System.Type, (Libzarn.Crypto.Address Address, Velmora.TableData.ISheet Sheet)>;
