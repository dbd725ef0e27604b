/*
 * Fills the place of an empty list with a drawn auction hall, a line of text and a button that
 * leads to the offers. `drawHall` computes the backdrop from the size it is given, `hallScene`
 * adds two actors to it, and `EmptyHall` stacks the scene, the text and the button. The owner
 * supplies the text through the setter.
 */
import { make } from '../../engine/make';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { circle, type Drawing, rect, type Shape, verticalGradient } from '../../ui/kit/art/drawing';
import { Column } from '../../ui/kit/box';
import { Button } from '../../ui/kit/button';
import { Label } from '../../ui/kit/label';
import { textColor } from '../../ui/kit/theme';
import { AnimatedScene, type SceneOptions } from '../widgets/animated-scene';

const ink = '#161C38';
const SCENE_HEIGHT = 460;
const FLOOR_HEIGHT = 96;
/**
 * `left` and `width` are shares of the hall's width, so the desk spans 35% to 67% of it, while
 * `height` is in pixels.
 */
const DESK_LAYOUT = { left: 0.35, width: 0.32, height: 128 } as const;

/**
 * `side` is 1 for a curtain that hangs from the left edge and -1 for its mirror image on the
 * right. The cloth is 128 wide at the top, is gathered to 34 at 62% of the height and widens again
 * to 44 at the bottom.
 */
const drawCurtain = (x: number, side: number, height: number): Shape => ({
  d: `M${x} 0H${x + side * 128}Q${x + side * 120} ${height * 0.5} ${x + side * 34} ${height * 0.62}Q${x + side * 52} ${height * 0.8} ${x + side * 44} ${height}H${x}Z`,
  line: ink,
  width: 7,
  fill: verticalGradient(0, height, '#C8455A', '#7A2140'),
});

/** Draws the auctioneer's desk with a hammer and a pile of coins. */
const drawHall = (width: number, height: number): Drawing => {
  const floor = height - FLOOR_HEIGHT;
  // At a height of 460 the floor begins at 364 and the desk's top is at 460 - 44 - 128 = 288. The
  // desk therefore rises 76 above the floor's edge and its foot stands at 416, inside the floor.
  const [left, desk, top] = [width * DESK_LAYOUT.left, width * DESK_LAYOUT.width, height - 44 - DESK_LAYOUT.height];
  // The shapes run from back to front, so their order matters: wall, glow, floor, curtains, desk,
  // then the things on it. Each coin lies 9 higher than the one before. The hammer's handle is two
  // strokes, a wide dark one under a narrow light one, which gives it an outline.
  return [
    { d: rect(0, 0, width, height), fill: verticalGradient(0, floor, '#27356E', '#56609F', '#C79A6B') },
    { d: circle(width / 2, floor - 84, 128), fill: '#FFE3A0', alpha: 0.2 },
    { d: circle(width / 2, floor - 84, 84), fill: '#FFE3A0', alpha: 0.24 },
    { d: rect(0, floor, width, FLOOR_HEIGHT), fill: verticalGradient(floor, height, '#8A5330', '#4E2E20') },
    { d: rect(0, floor, width, 5), fill: '#D69A5E' },
    drawCurtain(0, 1, floor),
    drawCurtain(width, -1, floor),
    {
      d: rect(left + 12, top, desk - 24, DESK_LAYOUT.height),
      line: ink,
      width: 7,
      fill: verticalGradient(top, height, '#A9683A', '#5E3620'),
    },
    { d: rect(left + 34, top + 34, desk - 68, DESK_LAYOUT.height - 60), line: '#F3C65F', width: 4 },
    { d: rect(left, top - 8, desk, 18), line: ink, width: 7, fill: '#D69A5E' },
    ...[0, 1, 2, 3].map(
      (i): Shape => ({ d: rect(left + desk - 62, top - 20 - i * 9, 34, 9), line: ink, width: 4, fill: '#F3C65F' }),
    ),
    { d: `M${left + 66} ${top - 24}L${left + 112} ${top - 13}`, line: ink, width: 13 },
    { d: `M${left + 66} ${top - 24}L${left + 110} ${top - 14}`, line: '#D69A5E', width: 6 },
    {
      d: `M${left + 44} ${top - 44}L${left + 74} ${top - 36}L${left + 66} ${top - 10}L${left + 36} ${top - 18}Z`,
      line: ink,
      width: 6,
      fill: '#A9683A',
    },
  ];
};

const hallScene: SceneOptions = {
  place: drawHall,
  actors: [
    { model: 'player/tinker_mage', x: 0.24, up: 52, scale: 1.8 },
    { model: 'player/stonehorn_warrior', x: 0.79, up: 40, scale: 1.8, looksLeft: true },
  ],
};

/** Scene in the auction that replaces an empty list, with a text and a button to the offers of other players. */
export class EmptyHall extends Column {
  /**
   * Created with the component and not in `view`, so that `text` can be set before the view is
   * built.
   */
  private readonly news = make(Label, { look: 'heading', align: 'center' });

  set text(text: string) {
    this.news.text = text;
  }

  view = () => {
    this.style = { flexGrow: 1, justifyContent: 'center', gap: 22 };
    return [
      make(AnimatedScene, { play: hallScene, style: { height: SCENE_HEIGHT } }),
      this.news,
      <Label
        color={textColor.vellum.muted}
        align="center"
        text="Other players are selling all sorts of things today."
      />,
      <Column align="center">
        <Button
          name="btnLook"
          text="See offers"
          style={{ width: 280 }}
          onTap={() => LayerManager.showDlgById(DialogName.AuctionDlgUI)}
        />
      </Column>,
    ];
  };
}
