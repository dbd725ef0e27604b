import { make } from '../../../engine/make';
import type { Node } from '../../../engine/node';
import { Image } from '../../../engine/pictures/image';
import { circle, type Drawing, rect, verticalGradient } from '../../../ui/kit/art/drawing';
import { Box, fillParent } from '../../../ui/kit/box';
import { Painting } from '../../../ui/kit/painting';
import { UserModelComp } from '../../../ui/model/user-model-comp';
import { pondPictureUrl } from './pictures';
import { BEAM_Y, PondLife, SURFACE_Y } from './pond-life';
import { POND_WIDTH } from './rules';

/** Height of the pond's picture, which begins with the beam. The space above is filled with sky. */
const PICTURE_HEIGHT = 706;
const JETTY_POSITION = { x: 112, y: 194 };
/** Light of each pool, by its look. */
const poolLights: Readonly<Record<string, string>> = { moss: '#E6F4D8', reed: '#FFDDC0', moon: '#9AA4F0' };

/** Draws the sky above the beam, and water until the picture of the pond has loaded. */
const sky = (width: number, height: number): Drawing => {
  const [beam, shore] = [height - PICTURE_HEIGHT + BEAM_Y, height - PICTURE_HEIGHT + SURFACE_Y];
  return [
    { d: rect(0, 0, width, shore), fill: verticalGradient(0, beam, '#2F5C98', '#3D6FA8', '#6C9FBE') },
    {
      d: `${circle(160, beam * 0.5, 62, 11)}${circle(186, beam * 0.5 - 10, 34, 14)}`,
      fill: '#FFFFFF',
      alpha: 0.5,
    },
    { d: circle(548, beam * 0.36, 54, 9), fill: '#FFFFFF', alpha: 0.4 },
    {
      d: rect(0, shore, width, height),
      fill: verticalGradient(shore, height, '#67C6C4', '#2F8FA0', '#1D6480', '#123F60'),
    },
  ];
};

/** Side view of the pond, with the player on the jetty. */
export class PondStage extends Box {
  private readonly player = new UserModelComp();
  private readonly water = make(Box, { name: 'moving' });
  readonly life = new PondLife(this.water.node);
  private readonly sky = make(Painting, { radius: 18, makeDrawing: sky, style: fillParent });
  private readonly ground = make(Image, { src: pondPictureUrl('ground'), style: fillParent });

  constructor(node?: Node) {
    super(node);
    this.append([
      this.sky,
      make(Box, {
        style: { position: 'absolute', left: 0, bottom: 0, width: POND_WIDTH, height: PICTURE_HEIGHT },
        children: [this.ground, this.player, this.water],
      }),
      make(Box, { skin: 'window', style: fillParent }),
    ]);
    this.player.node.position.set(JETTY_POSITION.x, JETTY_POSITION.y);
  }

  set look(look: string) {
    const light = poolLights[look] ?? '#FFFFFF';
    for (const { node } of [this.sky, this.ground, this.player]) node.tint = light;
    this.life.light = light;
  }

  onLoad(): void {
    this.player.showPlayer();
  }

  onDestroy(): void {
    this.life.release();
  }
}
