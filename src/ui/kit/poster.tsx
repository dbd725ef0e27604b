import type { Component } from '../../engine/component';
import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { Image } from '../../engine/pictures/image';
import { Box, fillParent } from './box';

/** Pixels by which a picture lies inside its frame, whose corners are round. */
const FRAME_INSET = 3;
/** Style of a picture in a frame of its own. */
export const insideFrame = {
  position: 'absolute',
  left: FRAME_INSET,
  right: FRAME_INSET,
  top: FRAME_INSET,
  bottom: FRAME_INSET,
} as const;
/** Seconds in which the picture fades in. */
const FADE_SECONDS = 0.12;

/**
 * Picture that a table names, in place of a drawn scene. The scene stays until the picture is loaded, and if it can't
 * be loaded.
 */
export class Poster extends Box {
  /** Components that the picture replaces: the scene, its figures and texts. */
  over: readonly Component[] = [];
  private readonly picture = make(Image, {
    fit: 'cover',
    style: insideFrame,
    onReady: () => {
      this.visible = true;
      this.scheduleOnce(() => this.updateCovered(), FADE_SECONDS);
    },
  });

  constructor(node?: Node) {
    super(node);
    this.style = fillParent;
    this.visible = false;
    this.append([this.picture, <Box skin="window" style={fillParent} />]);
  }

  /** URL of the picture. Empty: there is none. */
  set src(address: string) {
    if (address === this.picture.src) return;
    this.visible = false;
    this.updateCovered();
    this.picture.src = address;
  }

  private updateCovered(): void {
    for (const part of this.over) part.visible = !this.visible;
  }
}
