/*
 * Shows one Spine model at a time on a clipped piece of ground, with controls for its animation,
 * skin, weapons and zoom. A path from the input, a sample tab or the page's query goes through
 * `show`, which starts the load. When the load is done, `present` reads the skeleton data, scales
 * the model and refills the controls. Only then do the skin choice and the animation buttons match
 * the model. The weapon textures requested along the way are held in one list until the page is
 * destroyed.
 */
import { Graphics } from 'pixi.js';
import { type Picture, TextureCache } from '../../src/core/content/texture-cache';
import { make } from '../../src/engine/make';
import { Node } from '../../src/engine/node';
import type { AssetHold } from '../../src/engine/pictures/assets';
import { Image } from '../../src/engine/pictures/image';
import { ScrollView } from '../../src/engine/scroll/scroll-view';
import { Box, Column, Row } from '../../src/ui/kit/box';
import { Button } from '../../src/ui/kit/button';
import { Checkbox, Input, ValueSlider } from '../../src/ui/kit/form';
import { Label } from '../../src/ui/kit/label';
import { addScrollMarks } from '../../src/ui/kit/scroll';
import { textColor } from '../../src/ui/kit/theme';
import { SpineComponent } from '../../src/ui/model/spine-component';
import { Tab } from '../../src/ui/widgets/tab';
import type { Page } from '../page';

/** Sample models. Any other path can be entered. */
const sampleModels =
  `player/human_warrior player/sylvan_hunter player/stonehorn_paladin player/dwarf_mage_ride monster/wolf
  monster/sprout monster/bat monster/ogre monster/T_Bs5006001 monster/crawler monster/npc_human2 monster/ore
  mounts/ash_wolf_ride player/dwarf_sailor player/human_frost5 effect/slash_fire effect/burst_frost effect/warn
  effect/ray effect/bolt mapeffect/chuansong other/gongxihuode other/chuan other/ditie`.split(/\s+/);

/**
 * The rule tab gives an index into this list, and `play` uses the text found there as a key. A
 * renamed rule must therefore be renamed in `play` and `onLoad` too.
 */
const playRules = ['Once', 'Times', 'ms', 'For ever'] as const;
/**
 * The empty first entry stands for no replacement: `Choice` writes it as "own", and `setWeapon`
 * then clears the slot's picture instead of loading one.
 */
const weapons = ['', 'sword1', 'dagger2', 'staff3', 'mace4', 'hammer5', 'round6', 'kite7', 'bow8', 'spear9'];
/**
 * Candidate slot names for each hand, in order of preference, because skeletons name their slots
 * differently. `setWeapon` takes the first one that the model has.
 */
const slotsByHand = { Main: ['wq_zhu', 'changbing'], Other: ['wq_fu', 'gong'] } as const;
const query = new URLSearchParams(location.search);

/**
 * Both limits bound the slider, but `measure` applies just the upper one when it fits a model to
 * the stand.
 */
const MIN_ZOOM = 0.5;
const MAX_ZOOM = 6;

/** The model on a piece of ground. */
class Stand extends Box {
  readonly model = new SpineComponent();
  private readonly window = new Graphics();
  private readonly spot = new Node('spot');
  private readonly frame = new Graphics();

  /**
   * The ground picture is appended before the window and the spot, so that the model is drawn over
   * it. Inside the spot the frame follows the model for the same reason.
   */
  constructor(node?: Node) {
    super(node);
    this.append(
      <Image
        src="/cdn/remote_res/images/maps/1001/2_2.jpg"
        fit="cover"
        style={{ position: 'absolute', left: 0, right: 0, top: 0, bottom: 0 }}
      />,
    );
    this.spot.addChild(this.model.node, this.frame);
    this.node.addChild(this.window, this.spot);
    // Clips the ground and an enlarged model to the rectangle that `onResize` draws. Without it, a
    // model at high zoom would cover the controls around the stand.
    this.node.mask = this.window;
    this.frame.visible = false;
  }

  get zoom(): number {
    // One axis is enough, since the setter gives both the same scale. Mirroring happens on the
    // model's own node and doesn't show up here.
    return this.spot.scale.x;
  }

  set zoom(zoom: number) {
    this.spot.scale.set(zoom);
  }

  set isFramed(isFramed: boolean) {
    this.frame.visible = isFramed;
  }

  /**
   * Scales the model to the height of the stand, and draws its frame, which name plates and taps use, and its origin.
   */
  measure(): void {
    // With no skeleton data the sizes are 0, and a height of 0 counts as 100, which keeps the
    // division finite. The model gets 62% of the stand: at a stand height of 400, a model 200 high
    // is scaled by 400 * 0.62 / 200 = 1.24.
    const { x = 0, y = 0, width = 0, height = 0 } = this.model.skeleton.data ?? {};
    this.zoom = Math.min(MAX_ZOOM, (this.node.height * 0.62) / (height || 100));
    // Skeleton data counts y upwards and Pixi counts it downwards, so the top edge is the negated
    // sum of y and height. With y = -5 and height = 200 the rectangle runs from -195 to 5.
    this.frame
      .clear()
      .rect(x, -y - height, width, height)
      .stroke({ color: '#FFFFFF', width: 1 });
    // A separate stroke gives the cross at the origin its own colour. It shares the `Graphics`
    // with the rectangle, so `isFramed` shows and hides both.
    this.frame.moveTo(-12, 0).lineTo(12, 0).moveTo(0, -12).lineTo(0, 12).stroke({ color: '#FF3B30', width: 2 });
  }

  override onResize(width: number, height: number): void {
    // The old rectangle is cleared first, otherwise it would stay part of the mask after the stand
    // shrinks.
    this.window.clear().rect(0, 0, width, height).fill('#FFFFFF');
    // Puts the model's origin at 78% of the height. A model that stands on its origin and fills
    // 62% then leaves 16% free above it. A resize moves the spot but keeps the zoom.
    this.spot.position.set(width / 2, height * 0.78);
  }
}

/** Button that switches to the next option with each tap. */
class Choice extends Button {
  /**
   * A new value isn't drawn by itself. It appears when `tell` next runs, after new options or a
   * tap.
   */
  about = '';
  onChoose?: (option: string) => void;
  private list: readonly string[] = [];
  private index = 0;

  constructor(node?: Node) {
    super(node);
    this.size = 'small';
    this.grow = 1;
    this.onTap = () => this.choose(this.index + 1);
  }

  /** Selects the first option without calling `onChoose`. */
  set options(options: readonly string[]) {
    this.list = options;
    this.index = 0;
    this.tell();
  }

  private choose(index: number): void {
    // The remainder leads from the last option back to the first: with ten weapons, a tap at index
    // 9 gives 10 % 10 = 0.
    this.index = index % this.list.length;
    this.tell();
    this.onChoose?.(this.list[this.index]!);
  }

  private tell(): void {
    // `||` rather than `??`, so that an empty option reads "own" as well as a missing one.
    this.text = `${this.about}: ${this.list[this.index] || 'own'}`;
  }
}

/** Any model with its animations. `?page=Models&model=monster/wolf&play=walk` opens one directly. */
class Models extends Column {
  private readonly stand = make(Stand, { name: 'stand', grow: 1 });
  private readonly path = make(Input, {
    name: 'path',
    placeholder: 'monster/wolf',
    style: { flexGrow: 1, flexBasis: 0 },
    onSubmit: (path) => this.show(path),
  });
  /**
   * The labels leave out the folder, so `monster/wolf` reads "wolf". The tabs keep the order of
   * `sampleModels`, which lets `onLoad` turn a tab index back into a full path.
   */
  private readonly known = make(Tab, {
    name: 'known',
    look: 'inner',
    tabs: sampleModels.map((path) => path.split('/')[1]!),
  });
  private readonly news = make(Label, { name: 'news', color: textColor.vellum.muted });
  private readonly animations = make(ScrollView, {
    name: 'animations',
    style: { height: 212, marginHorizontal: -6 },
    contentStyle: { flexDirection: 'row', flexWrap: 'wrap', gap: 10, paddingHorizontal: 6, paddingVertical: 6 },
  });
  private readonly rule = make(Tab, { name: 'rule', look: 'inner', tabs: playRules });
  /**
   * Read by `play` as a number of rounds under "Times" and as milliseconds under "ms". The other
   * two rules ignore it.
   */
  private readonly amount = make(Input, { name: 'amount', digitsOnly: true, align: 'center', style: { width: 90 } });
  private readonly skins = make(Choice, {
    name: 'skin',
    about: 'Skin',
    onChoose: (skin) => this.model.changeSkin(skin),
  });
  private readonly hands = Object.entries(slotsByHand).map(([about, slots]) =>
    make(Choice, { name: about, about, options: weapons, onChoose: (weapon) => this.setWeapon(slots, weapon) }),
  );
  private readonly zoom = make(ValueSlider, {
    name: 'zoom',
    min: MIN_ZOOM,
    max: MAX_ZOOM,
    style: { flexGrow: 1, flexBasis: 0 },
    onChange: (zoom) => {
      this.stand.zoom = zoom;
    },
  });
  /**
   * Grows with each weapon that is put on. A hold stays here even after another weapon replaces
   * it, and `onDestroy` releases them together.
   */
  private readonly textureHolds: AssetHold[] = [];

  /**
   * "Left" flips the model's own node while the zoom scales the spot around it, so neither setting
   * overwrites the other. The frame is a sibling of the model and isn't flipped.
   */
  view = () => {
    this.gap = 10;
    this.grow = 1;
    this.rule.style = { flexGrow: 1, flexBasis: 0 };
    return [
      <Row gap={12}>
        {this.path}
        <Button name="btnShow" text="Show" size="small" onTap={() => this.show(this.path.text)} />
      </Row>,
      this.known,
      this.stand,
      this.news,
      this.animations,
      <Row gap={12}>
        {this.rule}
        {this.amount}
      </Row>,
      <Row gap={12}>{[this.skins, ...this.hands]}</Row>,
      <Row gap={20}>
        <Checkbox name="left" text="Left" onChange={(isLeft) => this.model.node.scale.set(isLeft ? -1 : 1, 1)} />
        <Checkbox name="frame" text="Size" onChange={(isOn) => Object.assign(this.stand, { isFramed: isOn })} />
        {this.zoom}
        <Button name="btnHit" text="Hit" size="small" onTap={() => this.model.doFlash()} />
      </Row>,
    ];
  };

  override onLoad(): void {
    addScrollMarks(this.animations, 'page');
    this.amount.text = '3';
    // A page opened with `play` in its query starts at "For ever", at index 3. Otherwise the rule
    // is "Once".
    this.rule.selectIndex = query.has('play') ? playRules.indexOf('For ever') : 0;
    this.known.bindSelectHandler((index) => this.show(sampleModels[index]!));
    // Marks the tab without calling the handler bound above. A notified selection would call
    // `show` with the default animation, in addition to the call below that passes on `play` from
    // the query. A path outside the samples gives -1.
    this.known.selectIndexWithoutNotify(sampleModels.indexOf(query.get('model') ?? sampleModels[0]!));
    this.show(query.get('model') ?? sampleModels[0]!, query.get('play') ?? 'idle');
  }

  override onDestroy(): void {
    for (const hold of this.textureHolds) hold.release();
  }

  private get model(): SpineComponent {
    return this.stand.model;
  }

  private show(path: string, first = 'idle'): void {
    this.path.text = path;
    this.news.text = 'On its way …';
    // Set before the load begins and replaced on each call, so that the message names the path
    // asked for last.
    this.model.skeleton.onFail = () => this.tell(`There is no ${path}`);
    this.model.updateModel(path, 'default', () => this.present(first));
  }

  private present(first: string): void {
    const { animations = [], skins = [], bones = [], slots = [] } = this.model.skeleton.data ?? {};
    // Has to come before the slider is set, because it works out the zoom that the slider then
    // takes over.
    this.stand.measure();
    this.zoom.value = this.stand.zoom;
    // Setting options returns each choice to its first entry without calling `onChoose`, so this
    // alone changes neither skin nor weapon.
    this.skins.options = skins.map(({ name }) => name);
    for (const hand of this.hands) hand.options = weapons;
    for (const node of this.animations.content.nodes) node.destroy();
    this.animations.children = animations.map(({ name }) => (
      <Button name={name} text={name} size="small" onTap={() => this.play(name)} />
    ));
    this.tell(`${bones.length} bones, ${slots.length} slots`);
    // An animation that the model lacks falls back to its first one, and a model without
    // animations stays still. This start doesn't go through `play`, so the selected rule has no
    // say in it.
    const start = animations.find(({ name }) => name === first) ?? animations[0];
    if (start) this.model.skeleton.animation = start.name;
  }

  /** Plays an animation by the selected rule, whatever the game would do. */
  private play(name: string): void {
    // With 1500 in the field, "ms" plays for 1500 / 1000 = 1.5 seconds, while "Times" would ask
    // for 1500 rounds.
    const amount = Number(this.amount.text);
    const how = {
      Once: {},
      Times: { loop: amount },
      ms: { seconds: amount / 1000 },
      'For ever': { loop: true },
    }[playRules[this.rule.selectIndex]!];
    const start = performance.now();
    // Measures real time from just before the start, so it can be compared with the nominal
    // duration that the next line shows. That one is stored in seconds: 0.8 reads "800 ms".
    const onEnd = () => this.tell(`${name} ended after ${Math.round(performance.now() - start)} ms`);
    this.tell(`${name} takes ${Math.round((this.model.findAnim(name)?.duration ?? 0) * 1000)} ms`);
    this.model.skeleton.play(name, { ...how, onEnd });
  }

  private setWeapon(slots: readonly string[], weapon: string): void {
    const { model } = this;
    const slot = slots.find((name) => model.findSlot(name));
    // The slot is certain to exist where this is used, because the first branch below has already
    // dealt with a hand that has none.
    const put = (_: string, picture: Picture) => model.setSlotTexture(slot!, picture);
    if (!slot) this.tell('Nothing fits into this hand');
    else if (!weapon) model.skeleton.setSlotPicture(slot, null);
    else this.textureHolds.push(TextureCache.getInstance().loadRemoteTexture(`images/weapon/${weapon}.png`, put));
  }

  private tell(news: string): void {
    this.news.text = news;
  }
}

export const page: Page = { title: 'Models', place: 41, make: () => <Models /> };
