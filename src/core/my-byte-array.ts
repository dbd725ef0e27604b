/** Reads binary data from its start, in little-endian order. */
export class MyByteArray {
  /**
   * Empty until `setDataView` is called, so an earlier read throws a RangeError.
   */
  private view: DataView = new DataView(new ArrayBuffer(0));
  private position = 0;

  setDataView({ buffer, byteOffset, byteLength }: ArrayBufferView): void {
    // Without offset and length, a view of part of a buffer would be read from the buffer's start.
    this.view = new DataView(buffer, byteOffset, byteLength);
    this.position = 0;
  }

  readUint8(): number {
    return this.view.getUint8(this.advance(1));
  }

  readInt16(): number {
    return this.view.getInt16(this.advance(2), true);
  }

  readUint16(): number {
    return this.view.getUint16(this.advance(2), true);
  }

  readInt32(): number {
    return this.view.getInt32(this.advance(4), true);
  }

  /**
   * Moves on first, then returns where the value began: from position 1, `advance(2)` returns 1
   * and leaves 3.
   */
  private advance(bytes: number): number {
    this.position += bytes;
    return this.position - bytes;
  }
}
