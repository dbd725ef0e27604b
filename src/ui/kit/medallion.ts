import { Sprite, Texture } from 'pixi.js';
import { Node } from '../../engine/node';
import type { AssetHold } from '../../engine/pictures/assets';
import { Box } from './box';
import { fetchPicture } from './fetch-picture';
import type { IconName } from './icon-names';
import { roundTexture } from './round';
import type { SkinName } from './skins';
import { iconTexture } from './textures';

/** Kind of a skill. Decides the colour of its medallion. */
export type SkillKind = 'Attack' | 'Guard' | 'Wind' | 'Holy' | 'Fire' | 'Shadow';

/** Picture of a skill, a talent or a rune. */
export interface SkillPicture {
  kind: SkillKind;
  /** URL of a square picture. */
  picture: string;
}

const PICTURE_TO_MEDALLION_SIZE = 0.64;
/** Pixels between the edge of the ring and a picture that fills the ring. */
const RING_INSET = 3;
const SKETCH_STYLE = { tint: 0xd9c08c, alpha: 0.62 };
const PAINTED_STYLE = { tint: 0xffffff, alpha: 1 };

/** Picture of a skill, a talent or a notice on a coloured disc in a golden ring. For the layout it is one box. */
export class Medallion extends Box {
  /** Node of the whole medallion, with its origin in the middle. What lies over the picture is added here. */
  protected readonly face = this.node.addChild(new Node('face'));
  protected readonly rim = new Sprite({ anchor: 0.5 });
  /** Whether the picture fills the whole ring. */
  protected readonly isFull: boolean = false;
  private readonly disc = new Sprite({ anchor: 0.5 });
  private readonly picture = new Sprite({ anchor: 0.5 });
  private hold?: AssetHold;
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
    this.updateTextures();
    this.loadPicture();
  }

  set ground(name: SkinName) {
    this.colour = name;
    this.updateTextures();
  }

  /** Studded rings mark dangerous enemies. */
  set ring(name: 'medallionRing' | 'hardRing' | 'hardestRing') {
    this.worn = name;
    this.updateTextures();
  }

  /** Skill to show. `undefined`: an empty slot, which is hardly visible. */
  set skill(skill: SkillPicture | undefined) {
    this.rim.visible = !!skill;
    this.src = skill?.picture ?? '';
    this.ground = skill ? `skill${skill.kind}` : 'skillEmpty';
  }

  /** URL of a square picture. */
  set src(src: string) {
    if (src === this.shown.src) return;
    this.shown = { src };
    this.loadPicture();
  }

  set icon(icon: IconName) {
    this.shown = { icon };
    this.loadPicture();
  }

  /** Shows the picture as a sketch on vellum: the skill isn't learned yet. */
  set sketched(isSketched: boolean) {
    this.isSketched = isSketched;
    Object.assign(this.picture, isSketched ? SKETCH_STYLE : PAINTED_STYLE);
    this.rim.visible = !isSketched;
    this.updateTextures();
  }

  /** Paints the medallion only when it is first shown: painting takes time, and each size takes space in the atlas. */
  onEnable(): void {
    if (this.isReady) return;
    this.isReady = true;
    this.updateTextures();
    this.loadPicture();
  }

  onDestroy(): void {
    this.hold?.release();
  }

  private updateTextures(): void {
    if (!this.isReady) return;
    this.disc.texture = roundTexture(this.isSketched ? 'skillSketch' : this.colour, this.side);
    this.rim.texture = roundTexture(this.worn, this.side);
  }

  private loadPicture(): void {
    if (!this.isReady) return;
    const { picture, shown } = this;
    const size = this.isFull ? this.side - RING_INSET * 2 : Math.round(this.side * PICTURE_TO_MEDALLION_SIZE);
    this.hold?.release();
    this.hold = undefined;
    picture.texture = shown.icon ? iconTexture(shown.icon, size) : Texture.EMPTY;
    if (!shown.src) return;
    const show = (texture: Texture) => Object.assign(picture, { texture });
    this.hold = fetchPicture(shown.src, size, show, this.isFull ? size / 2 : 0);
  }
}
