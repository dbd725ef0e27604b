/** Reads binary records from the start, lowest byte first. */
export class MyByteArray {
  private view: DataView = new DataView(new ArrayBuffer(0));
  private position = 0;

  setDataView({ buffer, byteOffset, byteLength }: ArrayBufferView): void {
    this.view = new DataView(buffer, byteOffset, byteLength);
    this.position = 0;
  }

  readUint8(): number {
    return this.view.getUint8(this.pass(1));
  }

  readInt16(): number {
    return this.view.getInt16(this.pass(2), true);
  }

  readUint16(): number {
    return this.view.getUint16(this.pass(2), true);
  }

  readInt32(): number {
    return this.view.getInt32(this.pass(4), true);
  }

  private pass(bytes: number): number {
    this.position += bytes;
    return this.position - bytes;
  }
}
