import type { Renderer, Texture } from 'pixi.js';

/** Maximum size of the cache, in texels. */
const MAX_CACHED_TEXELS = 2 ** 21;

/**
 * Textures of texts that nobody shows any more, by their words and style. The last entry is the text that was shown
 * last.
 */
const unusedTexts = new Map<string, Texture>();
let texels = 0;
let release: (key: string) => void = () => {};

const areaOf = ({ source }: Texture): number => source.pixelWidth * source.pixelHeight;

/**
 * Keeps texts for a while after they were last shown. Drawing letters and sending them to the graphics card takes
 * longer than anything else when a window opens, and texts from a closed window or from rows that were scrolled away
 * are often shown again.
 */
export function cacheTexts({ canvasText, runners }: Pick<Renderer, 'canvasText' | 'runners'>): void {
  const written = new Map<string, Texture>();
  const write = canvasText.getManagedTexture.bind(canvasText);
  const end = canvasText.decreaseReferenceCount.bind(canvasText);
  release = (key) => {
    const texture = unusedTexts.get(key);
    if (!texture) return;
    unusedTexts.delete(key);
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
    unusedTexts.set(key, texture);
    texels += areaOf(texture);
    for (const oldest of unusedTexts.keys()) {
      if (texels <= MAX_CACHED_TEXELS) break;
      release(oldest);
    }
  };
  // The graphics card has lost all textures.
  runners.contextChange.add({ contextChange: clearTextCache });
}

export function clearTextCache(): void {
  for (const key of unusedTexts.keys()) release(key);
}
