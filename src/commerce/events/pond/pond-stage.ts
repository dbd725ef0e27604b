import { make } from '../../../engine/make';
import type { Node } from '../../../engine/node';
import { Image } from '../../../engine/pictures/image';
import { circle, type Drawing, fade, rect } from '../../../ui/kit/art/drawing';
import { Box, whole } from '../../../ui/kit/box';
import { Painting } from '../../../ui/kit/painting';
import { UserModelComp } from '../../../ui/model/user-model-comp';
import { addressOf } from './pictures';
import { BEAM, PondLife, SURFACE } from './pond-life';
import { WIDTH } from './waters';

/** Of the picture, which begins with the beam: above that there is sky, as much as there is room. */
const HEIGHT = 706;
const JETTY = { x: 112, y: 194 };
/** In which light each pool lies, by its look. */
const lights: Readonly<Record<string, string>> = { moss: '#E6F4D8', reed: '#FFDDC0', moon: '#9AA4F0' };

/** The sky over the beam, and water until the picture of the pond has come. */
const sky = (width: number, height: number): Drawing => {
  const [beam, shore] = [height - HEIGHT + BEAM, height - HEIGHT + SURFACE];
  return [
    { d: rect(0, 0, width, shore), fill: fade(0, beam, '#2F5C98', '#3D6FA8', '#6C9FBE') },
    {
      d: `${circle(160, beam * 0.5, 62, 11)}${circle(186, beam * 0.5 - 10, 34, 14)}`,
      fill: '#FFFFFF',
      alpha: 0.5,
    },
    { d: circle(548, beam * 0.36, 54, 9), fill: '#FFFFFF', alpha: 0.4 },
    { d: rect(0, shore, width, height), fill: fade(shore, height, '#67C6C4', '#2F8FA0', '#1D6480', '#123F60') },
  ];
};

/** The pond from the side, with the player on its jetty. */
export class PondStage extends Box {
  private readonly player = new UserModelComp();
  private readonly water = make(Box, { name: 'moving' });
  readonly life = new PondLife(this.water.node);
  private readonly sky = make(Painting, { radius: 18, makeDrawing: sky, style: whole });
  private readonly ground = make(Image, { src: addressOf('ground'), style: whole });

  constructor(node?: Node) {
    super(node);
    this.append([
      this.sky,
      make(Box, {
        style: { position: 'absolute', left: 0, bottom: 0, width: WIDTH, height: HEIGHT },
        children: [this.ground, this.player, this.water],
      }),
      make(Box, { skin: 'window', style: whole }),
    ]);
    this.player.node.position.set(JETTY.x, JETTY.y);
  }

  set look(look: string) {
    const light = lights[look] ?? '#FFFFFF';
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
