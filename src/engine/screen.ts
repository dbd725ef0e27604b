import { EventEmitter } from 'pixi.js';

/** Everything is designed for a stage of this size. */
export const design = { width: 750, height: 1334 } as const;

const SHARPEST = 3;

export interface View {
  /** The part of the stage that is seen, in design pixels. One of the two is that of the design. */
  width: number;
  height: number;
  /** Page pixels to a design pixel. */
  scale: number;
  /** Device pixels to a design pixel: what pictures and texts are made for. */
  resolution: number;
}

/** All that is designed can be seen, whatever the window's shape. */
export function fitView(pageWidth: number, pageHeight: number, pixelRatio: number): View {
  const scale = Math.min(pageWidth / design.width, pageHeight / design.height);
  return {
    width: pageWidth / scale,
    height: pageHeight / scale,
    scale,
    resolution: scale * Math.min(pixelRatio, SHARPEST),
  };
}

interface ScreenEvents {
  resize: [];
}

/** The stage as the player sees it. Emits `resize` when it has another size. */
class Screen extends EventEmitter<ScreenEvents> implements View {
  width: number = design.width;
  height: number = design.height;
  scale = 1;
  resolution = 1;
  /** What notches and round corners cover on each side, in design pixels. */
  readonly safeArea = { left: 0, top: 0, right: 0, bottom: 0 };

  set(view: View, insets: Readonly<Record<keyof Screen['safeArea'], number>>): void {
    Object.assign(this, view);
    for (const side of ['left', 'top', 'right', 'bottom'] as const) this.safeArea[side] = insets[side] / view.scale;
    this.emit('resize');
  }
}

export const screen = new Screen();
