import type { Renderer, Texture } from 'pixi.js';

/** Texels of all that is kept. */
const MOST = 2 ** 21;

/** Texts that nobody shows any more, by their words and style. The one that was shown last is the last. */
const kept = new Map<string, Texture>();
let texels = 0;
let release: (key: string) => void = () => {};

const areaOf = ({ source }: Texture): number => source.pixelWidth * source.pixelHeight;

/**
 * Writing letters and bringing them to the graphics card takes longer than all else when a window opens. What stood on the
 * one that was closed, or on rows that were scrolled away, stays written for a while: it often comes again.
 */
export function keepLetters({ canvasText, runners }: Pick<Renderer, 'canvasText' | 'runners'>): void {
  const written = new Map<string, Texture>();
  const write = canvasText.getManagedTexture.bind(canvasText);
  const end = canvasText.decreaseReferenceCount.bind(canvasText);
  release = (key) => {
    const texture = kept.get(key);
    if (!texture) return;
    kept.delete(key);
    texels -= areaOf(texture);
    if (canvasText.getReferenceCount(key) === 1) written.delete(key);
    end(key);
  };
  canvasText.getManagedTexture = (text) => {
    const texture = write(text);
    const key = text.styleKey;
    written.set(key, texture);
    release(key);
    return texture;
  };
  canvasText.decreaseReferenceCount = (key) => {
    const texture = written.get(key);
    if (!texture || canvasText.getReferenceCount(key) !== 1) {
      end(key);
      return;
    }
    kept.set(key, texture);
    texels += areaOf(texture);
    for (const oldest of kept.keys()) {
      if (texels <= MOST) break;
      release(oldest);
    }
  };
  // The graphics card has lost them.
  runners.contextChange.add({ contextChange: forgetLetters });
}

export function forgetLetters(): void {
  for (const key of kept.keys()) release(key);
}
