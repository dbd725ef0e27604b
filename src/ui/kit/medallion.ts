import { Sprite, Texture } from 'pixi.js';
import { Node } from '../../engine/node';
import type { Hold } from '../../engine/pictures/assets';
import { fetchPicture } from './album';
import { Box } from './box';
import type { IconName } from './icon-names';
import { roundTexture } from './round';
import type { SkinName } from './skins';
import { iconTexture } from './textures';

/** What a skill does, told by the colour of its medallion. */
export type SkillKind = 'Attack' | 'Guard' | 'Wind' | 'Holy' | 'Fire' | 'Shadow';

/** What shows a skill, a talent or a rune. */
export interface SkillPicture {
  kind: SkillKind;
  /** The address of a square picture. */
  picture: string;
}

const PICTURE = 0.64;
/** Between the edge of the ring and a picture that fills it. */
const INSET = 3;
const SKETCHED = { tint: 0xd9c08c, alpha: 0.62 };
const PAINTED = { tint: 0xffffff, alpha: 1 };

/** A skill, a talent or a notice: a picture on a coloured disc in a golden ring. To the flex pass it is one box. */
export class Medallion extends Box {
  /** All of it, round its middle: what lies over the picture goes here. */
  protected readonly face = this.node.addChild(new Node('face'));
  protected readonly rim = new Sprite({ anchor: 0.5 });
  /** The picture fills the ring. */
  protected readonly isFull: boolean = false;
  private readonly disc = new Sprite({ anchor: 0.5 });
  private readonly picture = new Sprite({ anchor: 0.5 });
  private hold?: Hold;
  private side = 96;
  private colour: SkinName = 'portraitInk';
  private worn: 'medallionRing' | 'hardRing' | 'hardestRing' = 'medallionRing';
  private isSketched = false;
  private shown: { src?: string; icon?: IconName } = {};
  private isReady = false;

  constructor(node?: Node) {
    super(node);
    this.face.addChild(this.disc, this.picture, this.rim);
    this.size = this.side;
  }

  set size(side: number) {
    this.side = side;
    this.style = { width: side, height: side };
    this.face.position.set(side / 2);
    this.dress();
    this.load();
  }

  set ground(name: SkinName) {
    this.colour = name;
    this.dress();
  }

  /** A studded ring warns of whom it shows. */
  set ring(name: 'medallionRing' | 'hardRing' | 'hardestRing') {
    this.worn = name;
    this.dress();
  }

  /** Without one: an empty place, which can hardly be seen. */
  set skill(skill: SkillPicture | undefined) {
    this.rim.visible = !!skill;
    this.src = skill?.picture ?? '';
    this.ground = skill ? `skill${skill.kind}` : 'skillEmpty';
  }

  /** The address of a square picture. */
  set src(src: string) {
    if (src === this.shown.src) return;
    this.shown = { src };
    this.load();
  }

  set icon(icon: IconName) {
    this.shown = { icon };
    this.load();
  }

  /** Only drawn on the vellum, since nobody has learned it yet. */
  set sketched(isSketched: boolean) {
    this.isSketched = isSketched;
    Object.assign(this.picture, isSketched ? SKETCHED : PAINTED);
    this.rim.visible = !isSketched;
    this.dress();
  }

  /** Not before it is seen: painting takes time, and each size a place in the atlas. */
  onEnable(): void {
    if (this.isReady) return;
    this.isReady = true;
    this.dress();
    this.load();
  }

  onDestroy(): void {
    this.hold?.release();
  }

  private dress(): void {
    if (!this.isReady) return;
    this.disc.texture = roundTexture(this.isSketched ? 'skillSketch' : this.colour, this.side);
    this.rim.texture = roundTexture(this.worn, this.side);
  }

  private load(): void {
    if (!this.isReady) return;
    const { picture, shown } = this;
    const size = this.isFull ? this.side - INSET * 2 : Math.round(this.side * PICTURE);
    this.hold?.release();
    this.hold = undefined;
    picture.texture = shown.icon ? iconTexture(shown.icon, size) : Texture.EMPTY;
    if (!shown.src) return;
    const show = (texture: Texture) => Object.assign(picture, { texture });
    this.hold = fetchPicture(shown.src, size, show, this.isFull ? size / 2 : 0);
  }
}
