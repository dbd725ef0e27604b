/*
 * Paints the cellar of the vault and plays the animations of the selected chest in it.
 * `showClosedChest` sets the model and skin, and `openChest` then only changes the animation, so a
 * chest has to be shown closed before it is opened. Both also fade the light beam and cancel the
 * step that an earlier opening may still have planned. The texts are set separately and don't
 * affect the chest.
 */
import { QUALITY_COLOR } from '../../core/constants/colours';
import { make } from '../../engine/make';
import { animate, stopMotions } from '../../engine/motion';
import type { Node } from '../../engine/node';
import { circle, type Drawing, rect, verticalGradient } from '../../ui/kit/art/drawing';
import { Column, fillParent } from '../../ui/kit/box';
import { Label } from '../../ui/kit/label';
import { Painting } from '../../ui/kit/painting';
import { RichText } from '../../ui/kit/rich-text';
import { Scene } from '../../ui/kit/scene';
import { textColor } from '../../ui/kit/theme';
import { UISpineComp } from '../../ui/model/ui-spine-comp';
import type { ChestRow } from './chest-tables';
import { chestName } from './chests';

const CHEST_MODEL = 'other/box';
const [ANIMATION_SET_DOWN, ANIMATION_OPENING, ANIMATION_OPEN] = ['animation', 'animation01', 'animation02'];
/** Seconds until the lid is fully open. */
const OPENING_SECONDS = 2;
/** Opacity of the light while the chest is closed, and while it is open. */
const [FAINT_ALPHA, BRIGHT_ALPHA] = [0.13, 0.4];
const ENDLESS_LOOPS = -1;
const SOURCE_HINT = 'Monsters sometimes drop chests, and bosses always do. Your chests are kept here.';

/** Y position at which the floor begins. */
const cellarFloorY = (height: number) => height * 0.78;
/**
 * The 22% matches the floor line, which `cellarFloorY` puts at 78% of the height, so both must
 * change together. The negative margin lowers the chest past that line onto the plate.
 */
const CHEST_STYLE = { position: 'absolute', bottom: '22%', marginBottom: -44, width: 350, height: 270 } as const;

/** Draws a cellar with pillars and arches, and a plate in the middle for the chest. */
const cellarBackground = (width: number, height: number): Drawing => {
  const [middle, floor] = [width / 2, cellarFloorY(height)];
  // Outlines one arch around the given part of the width. At a width of 1000 the arch at 0.14 runs
  // from 45 to 235 and the next from 285 to 475, which leaves a pillar of 50 between them.
  const arch = (part: number) => {
    const [x, half] = [width * part, width * 0.095];
    // The sides rise to 30% of the height. The curve's control point is at 6%, but the curve only
    // gets halfway there, so the top of the arch is at 18%.
    return `M${x - half} ${floor}V${height * 0.3}Q${x} ${height * 0.06} ${x + half} ${height * 0.3}V${floor}Z`;
  };
  return [
    { d: rect(0, 0, width, height), fill: verticalGradient(0, height, '#2A2F5E', '#3B3A72', '#1B1F45') },
    ...[0.14, 0.38, 0.62, 0.86].map((part) => ({
      d: arch(part),
      fill: verticalGradient(0, floor, '#171A3C', '#232652'),
    })),
    { d: rect(0, floor, width, height - floor), fill: verticalGradient(floor, height, '#4A4379', '#262450') },
    { d: rect(0, floor, width, 4), fill: '#6C629C' },
    { d: circle(middle, floor + 44, 216, 44), fill: '#14163A' },
    { d: circle(middle, floor + 34, 210, 42), fill: '#D9C08C' },
    { d: circle(middle, floor + 34, 184, 33), fill: '#F1E2B8', line: '#B98B3E', width: 3 },
  ];
};

const lightBeam = (width: number, height: number): Drawing => {
  const middle = width / 2;
  // The beam ends on the plate, below the floor line. Its half width grows from 60 at the top to
  // 210 here, the same as that of the plate.
  const ground = cellarFloorY(height) + 46;
  return [{ d: `M${middle - 60} 0H${middle + 60}L${middle + 210} ${ground}H${middle - 210}Z`, fill: '#FFE9B0' }];
};

/** Stage of the treasure vault: the selected chest in a beam of light. */
export class VaultStage extends Column {
  private readonly heading = make(Label, { name: 'box_type_com', look: 'motto' });
  private readonly contents = make(RichText, { name: 'box_com1', look: 'small', ground: 'ink', align: 'center' });
  private readonly source = make(Label, {
    look: 'heavy',
    color: textColor.ink.gold,
    align: 'center',
    text: SOURCE_HINT,
    wrap: true,
  });
  private readonly light = make(Painting, { style: fillParent, makeDrawing: lightBeam });
  private readonly chest = make(UISpineComp, { style: CHEST_STYLE });
  /**
   * Kept so that `showClosedChest` without an argument closes the chest that is already on the
   * stage.
   */
  private shownSkin = '';
  /**
   * Cancels the planned change from the opening animation to the open one.
   */
  private stopWaiting?: () => void;

  constructor(node?: Node) {
    super(node);
    this.style = { alignItems: 'center', padding: 22, gap: 10 };
    this.light.node.alpha = FAINT_ALPHA;
    // The light comes right after the background and before the texts and the chest, so that it
    // doesn't cover them.
    this.append([
      <Scene makeDrawing={cellarBackground} />,
      this.light,
      this.heading,
      this.contents,
      this.source,
      this.chest,
    ]);
  }

  /** Shows where chests come from, if the player has none. */
  set isEmpty(isEmpty: boolean) {
    this.source.visible = isEmpty;
  }

  showTexts(chest: ChestRow): void {
    this.heading.text = chestName(chest);
    this.heading.color = QUALITY_COLOR[chest.index]!;
    this.contents.text = chest.common;
  }

  /** Shows the closed chest. */
  showClosedChest(skin = this.shownSkin): void {
    this.shownSkin = skin;
    // If the chest is closed within two seconds of opening, the pending step would otherwise show
    // it open again.
    this.stopWaiting?.();
    this.setLight(FAINT_ALPHA);
    this.chest.play(CHEST_MODEL, ANIMATION_SET_DOWN, undefined, skin, false);
  }

  openChest(): void {
    this.stopWaiting?.();
    this.setLight(BRIGHT_ALPHA);
    this.chest.playAni2(ANIMATION_OPENING!, ENDLESS_LOOPS);
    // The opening animation is set to loop, so this step has to replace it once the lid is up.
    // Opening again before that starts the two seconds anew.
    this.stopWaiting = this.scheduleOnce(() => this.chest.playAni2(ANIMATION_OPEN!, ENDLESS_LOOPS), OPENING_SECONDS);
  }

  private setLight(alpha: number): void {
    const { node } = this.light;
    // Ends a fade that is still running, so that two fades don't pull at the same opacity. The new
    // one starts from the value reached so far.
    stopMotions(node);
    animate(node).to(0.3, { alpha }, 'quadOut').start();
  }
}
