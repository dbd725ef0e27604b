import { Component } from '../../engine/component';
import { make } from '../../engine/make';
import type { Drawing } from '../../ui/kit/art/drawing';
import { night } from '../../ui/kit/art/night';
import { gameTitleDrawing } from '../../ui/kit/art/title';
import { Row } from '../../ui/kit/box';
import { SkinPicture } from '../../ui/kit/icon';
import { Label } from '../../ui/kit/label';
import { Painting } from '../../ui/kit/painting';
import { design, textColor } from '../../ui/kit/theme';
import { PlatformManager } from '../platform/platform-manager';

/** Logos of the game: the same lettering in silver, old gold, gold and jade. */
const logos = [
  gameTitleDrawing('#4A5A86', '#FFFFFF', '#DCE6F8', '#93A6D0'),
  gameTitleDrawing('#7A4A14', '#FFEFB5', '#F3BE52', '#B9701E'),
  gameTitleDrawing('#8A591C', '#FFF7D6', '#FFD981', '#DE9C3C'),
  gameTitleDrawing('#14585A', '#F4FFF6', '#A9EBD2', '#3FA894'),
];

/** Distance in pixels from the upper edge of the picture to the motto. */
const MOTTO_TOP = 262;
/** Share of the extra height on a tall screen that is filled with sky. The ground fills the rest. */
const SKY_SHARE = 0.35;

/** Position and scale of the picture. On wide screens the picture grows, on tall ones sky and ground continue. */
const pictureLayout = (width: number, height: number) => ({
  x: 0,
  y: Math.max(0, (height - design.height) * SKY_SHARE),
  scale: Math.max(1, width / design.width),
});

/** Background of all login scenes: the name of the game above a castle at night. */
export class Scenery extends Component {
  private readonly motto = (
    <Row gap={14} justify="center" style={{ position: 'absolute', left: 0, right: 0 }}>
      <SkinPicture skin="lozenges" mirrored />
      <Label look="motto" color={textColor.ink.title} text="Tales on living vellum" />
      <SkinPicture skin="lozenges" />
    </Row>
  );

  view = () => {
    this.style = { position: 'absolute', left: 0, right: 0, top: 0, bottom: 0 };
    const whole = { position: 'absolute', width: '100%', height: '100%' } as const;
    return [make(Painting, { makeDrawing: this.makeDrawing, style: whole }), this.motto];
  };

  onResize(width: number, height: number): void {
    const { y, scale } = pictureLayout(width, height);
    this.motto.style = { top: y + MOTTO_TOP * scale };
  }

  private readonly makeDrawing = (width: number, height: number): Drawing => [
    { ...pictureLayout(width, height), parts: [...night, ...logos[PlatformManager.logo]!] },
  ];
}
