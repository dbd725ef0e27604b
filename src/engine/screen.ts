import { EventEmitter } from 'pixi.js';

/** Size of the stage for which everything is designed. */
export const designSize = { width: 750, height: 1334 } as const;

const MAX_PIXEL_RATIO = 3;

export interface ScreenSize {
  /** Size of the visible part of the stage, in design pixels. The width or the height is that of the design. */
  width: number;
  height: number;
  /** Page pixels per design pixel. */
  scale: number;
  /** Device pixels per design pixel, for which pictures and texts are made. */
  resolution: number;
}

/** Returns a view in which everything that is designed can be seen, whatever the window's shape. */
export function fitScreenSize(pageWidth: number, pageHeight: number, pixelRatio: number): ScreenSize {
  const scale = Math.min(pageWidth / designSize.width, pageHeight / designSize.height);
  return {
    width: pageWidth / scale,
    height: pageHeight / scale,
    scale,
    resolution: scale * Math.min(pixelRatio, MAX_PIXEL_RATIO),
  };
}

interface ScreenEvents {
  resize: [];
}

/** The part of the stage that the player sees. Emits `resize` when its size changes. */
class Screen extends EventEmitter<ScreenEvents> implements ScreenSize {
  width: number = designSize.width;
  height: number = designSize.height;
  scale = 1;
  resolution = 1;
  /** Widths that notches and round corners cover on each side, in design pixels. */
  readonly safeArea = { left: 0, top: 0, right: 0, bottom: 0 };

  set(view: ScreenSize, insets: Readonly<Record<keyof Screen['safeArea'], number>>): void {
    Object.assign(this, view);
    for (const side of ['left', 'top', 'right', 'bottom'] as const) this.safeArea[side] = insets[side] / view.scale;
    this.emit('resize');
  }
}

export const screen = new Screen();
