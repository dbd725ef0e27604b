import { GlobalData } from '../../core/record/global-data';
import { NET_ATT } from '../../core/record/net-att';
import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { circle, type Drawing, fade, rect } from '../../ui/kit/art/drawing';
import { Box } from '../../ui/kit/box';
import { Scene } from '../../ui/kit/scene';
import { UISpineComp } from '../../ui/model/ui-spine-comp';
import { Weapons } from '../../ui/model/weapons';
import { arm } from '../../world/things/thing-user';

const HEIGHT = 220;
/** Where he lies, from the left and from the lower edge. */
const FEET = { x: 0.66, up: 40 };
const SIZE = 1.15;

const flame = (x: number, y: number, width: number, height: number, fill: string) => ({
  d: `M${x} ${y}C${x - width} ${y} ${x - width} ${y - height * 0.45} ${x - width * 0.25} ${y - height * 0.62}Q${x - width * 0.1} ${y - height * 0.8} ${x + width * 0.1} ${y - height}Q${x + width * 0.15} ${y - height * 0.72} ${x + width * 0.6} ${y - height * 0.5}C${x + width} ${y - height * 0.25} ${x + width * 0.8} ${y} ${x} ${y}Z`,
  fill,
});

/** 120 wide; the fire burns at 0, 0. */
const campfire: Drawing = [
  { d: circle(0, 2, 92, 22), fill: '#FFD98A', alpha: 0.2 },
  { d: circle(0, 2, 58, 14), fill: '#FFD98A', alpha: 0.35 },
  { d: 'M-34 8L26 -6M-26 -6L34 8', line: '#3B2208', width: 17 },
  { d: 'M-34 7L26 -7M-26 -7L34 7', line: '#8C5A33', width: 11 },
  flame(0, 0, 26, 66, '#E8602B'),
  flame(1, -1, 17, 46, '#F9A63A'),
  flame(0, -2, 9, 26, '#FFF0A8'),
];

/** The first light of a new day. */
const dawn = (width: number, height: number): Drawing => {
  const ground = height - 66;
  return [
    { d: rect(0, 0, width, height), fill: fade(0, ground, '#3F4F8F', '#9C8FBF', '#F7C9A0') },
    { d: circle(width * 0.8, ground - 12, 84), fill: '#FFF0C4', alpha: 0.3 },
    { d: circle(width * 0.8, ground - 12, 54), fill: '#FFF6DC' },
    {
      d: `M0 ${ground - 26}Q${width * 0.2} ${ground - 76} ${width * 0.42} ${ground - 24}T${width} ${ground - 34}V${height}H0Z`,
      fill: fade(ground - 70, height, '#7C83B4', '#5A6A9E'),
    },
    {
      d: `M0 ${ground - 4}Q${width * 0.3} ${ground - 34} ${width * 0.6} ${ground - 6}T${width} ${ground - 14}V${height}H0Z`,
      fill: fade(ground - 30, height, '#4C8A86', '#2F6462'),
    },
    {
      d: `M0 ${ground + 18}Q${width * 0.45} ${ground - 12} ${width} ${ground + 16}V${height}H0Z`,
      fill: fade(ground, height, '#3F7D66', '#22514F'),
    },
    { x: width * 0.2, y: height - 40, parts: campfire },
  ];
};

/** The player's character rests by a fire, and the sun comes up. */
export class RestingPlace extends Box {
  private readonly figure = new UISpineComp();
  private readonly weapons = new Weapons(this.figure);

  constructor(node?: Node) {
    super(node);
    this.style = { height: HEIGHT, alignSelf: 'stretch' };
    this.append(make(Scene, { makeDrawing: dawn }));
    this.node.addChild(this.figure.node);
    this.figure.node.scale.set(SIZE);
  }

  onLoad(): void {
    const { netData } = GlobalData.playerData;
    const model = netData.getString(NET_ATT.net_resData);
    // He lies there already: nobody wants to see him fall again.
    this.figure.skeleton.timeScale = 100;
    if (model) this.figure.play(model, 'die', () => arm(this.weapons, netData), '', false);
  }

  onResize(width: number, height: number): void {
    this.figure.node.position.set(width * FEET.x, height - FEET.up);
  }

  onDestroy(): void {
    this.weapons.release();
  }
}
