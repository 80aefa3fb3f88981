global using Co = System.Collections.Generic.IEnumerator<Velmora.Engine.Wait?>;
