const { VITE_FILE_MARKER = 'VELLICORN-1', VITE_FILE_KEY = 'vellicorn' } = import.meta.env ?? {};

/**
 * Marker and key for scrambled files, which the publishing tools use too. Environment variables set them in builds for
 * players.
 */
export const scrambling: { marker: string; key: string } = { marker: VITE_FILE_MARKER, key: VITE_FILE_KEY };

/** Restores downloaded files that were scrambled before they were published. */
export class DecriptTool {
  private encriptSign = '';
  private encriptKey = '';

  /** Sets the marker with which scrambled files begin, and the key. Without a marker no file counts as scrambled. */
  setKeySign(marker: string, key: string): void {
    this.encriptSign = marker;
    this.encriptKey = key;
  }

  checkIsEncripted(bytes: Uint8Array): boolean {
    const marker = this.strToBytes(this.encriptSign);
    return marker.length > 0 && marker.every((code, index) => bytes[index] === code);
  }

  /** Returns the restored bytes, or the same bytes if they aren't scrambled. */
  decodeArrayBuffer(bytes: Uint8Array<ArrayBuffer>): Uint8Array<ArrayBuffer> {
    if (!this.checkIsEncripted(bytes)) return bytes;
    const key = this.strToBytes(this.encriptKey);
    return bytes.slice(this.encriptSign.length).map((byte, index) => byte ^ key[index % key.length]!);
  }

  strToBytes(text: string): number[] {
    return Array.from(text, (letter) => letter.charCodeAt(0));
  }
}
