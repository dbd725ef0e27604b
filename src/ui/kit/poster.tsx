import type { Component } from '../../engine/component';
import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { Image } from '../../engine/pictures/image';
import { Box, whole } from './box';

/** How far its corners have to stay inside the round ones of the frame. */
const EDGE = 3;
/** Where a picture lies in a frame of its own. */
export const inFrame = { position: 'absolute', left: EDGE, right: EDGE, top: EDGE, bottom: EDGE } as const;
/** Seconds in which the picture comes in. */
const FADE = 0.12;

/** A picture that a table names, in the place of a scene. Until it is there, and if it never comes, the scene stays. */
export class Poster extends Box {
  /** What it takes the place of: the scene, whoever acts there, and what is said of it. */
  over: readonly Component[] = [];
  private readonly picture = make(Image, {
    fit: 'cover',
    style: inFrame,
    onReady: () => {
      this.visible = true;
      this.scheduleOnce(() => this.clear(), FADE);
    },
  });

  constructor(node?: Node) {
    super(node);
    this.style = whole;
    this.visible = false;
    this.append([this.picture, <Box skin="window" style={whole} />]);
  }

  /** An address; empty: there is none. */
  set src(address: string) {
    if (address === this.picture.src) return;
    this.visible = false;
    this.clear();
    this.picture.src = address;
  }

  private clear(): void {
    for (const part of this.over) part.visible = !this.visible;
  }
}
