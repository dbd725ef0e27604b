/*
 * Previews an outfit at the star counts where its appearance changes. `refresh` works out these
 * counts and starts at the highest, and the arrows move `place` through them in a circle. Both end
 * in `draw`, which shows the picture, attributes and talent for the chosen count.
 */
import { make } from '../../engine/make';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { Popup, RoundButton } from '../../ui/kit/frame';
import { SkinPicture } from '../../ui/kit/icon';
import { RichText } from '../../ui/kit/rich-text';
import { Bonuses } from '../../ui/kit/showcase/bonuses';
import { Stage } from '../../ui/kit/showcase/stage';
import { textColor } from '../../ui/kit/theme';
import { bonusesOf, exhibitOf } from './exhibits';
import { WaiGuanStatus, WaiGuanType } from './look-rules';
import { starRowOf } from './look-tables';
import { WaiGuanManager } from './wai-guan-manager';

const { Skin } = WaiGuanType;
const STAGE_HEIGHT = 520;
const ARROWS_TOP = 200;

/** Popup that previews an outfit with all stars, and the appearances that it has with fewer stars. */
export class MaxLvDlg extends BaseDialog<string | undefined> {
  override kind = 'popup' as const;
  override closesOutside = true;
  private readonly stage = make(Stage, { name: 'spineComp' });
  private readonly attribList = new Bonuses();
  private readonly richTalent = make(RichText, { align: 'center', style: { alignSelf: 'center' } });
  /** Numbers of stars with which the appearance changes. */
  private stars: readonly number[] = [];
  /**
   * Remembered so that a `refresh` without an id shows the same outfit again.
   */
  private id = '';
  /**
   * Index in `stars`, not a number of stars.
   */
  private place = 0;

  view = () => {
    this.stage.over = [this.makeArrow('btnLeft', -1), this.makeArrow('btnRight', 1)];
    this.stage.style = { flexGrow: 0, flexBasis: STAGE_HEIGHT };
    return (
      <Popup
        title="Max Star Preview"
        onClose={this.onClickCloseBtn}
        pageStyle={{ alignItems: 'stretch', gap: 14, padding: 20 }}
      >
        {[this.stage, this.attribList, this.richTalent]}
      </Popup>
    );
  };

  override refresh(id = this.id): void {
    this.id = id;
    const looks = WaiGuanManager.getSkinAdvenCfgById(id);
    // Keeps the last row of each run with the same `avatarSpine`, so the rows must be in star
    // order. With spines x, x, y, y for 0 to 3 stars, `stars` is [1, 3].
    this.stars = looks.filter(({ avatarSpine }, i) => avatarSpine !== looks[i + 1]?.avatarSpine).map(({ lv }) => lv);
    // Starts with the most stars. Without rows this is -1, and `draw` then finds no level and
    // stops.
    this.place = this.stars.length - 1;
    this.draw();
  }

  private makeArrow(name: string, way: number) {
    const side = way < 0 ? { left: 14 } : { right: 14 };
    const turn = () => {
      // Adding the length keeps the index from going negative: with two entries, left from 0 gives
      // (0 - 1 + 2) % 2 = 1.
      this.place = (this.place + way + this.stars.length) % this.stars.length;
      this.draw();
    };
    return (
      <RoundButton name={name} side={{ ...side, top: ARROWS_TOP }} onTap={turn}>
        <SkinPicture skin="more" mirrored={way < 0} tint={textColor.ink.title} />
      </RoundButton>
    );
  }

  private draw(): void {
    const row = WaiGuanManager.getCfgByTypeAndId(Skin, this.id);
    const lv = this.stars[this.place];
    // For an unknown outfit the popup keeps what it showed before.
    if (!row || lv === undefined) return;
    const { talent = 0 } = starRowOf(this.id, lv) ?? {};
    // The look is made up for the preview: it counts as unlocked and has no end time, whatever the
    // player owns.
    this.stage.show(exhibitOf(Skin, row, { id: this.id, status: WaiGuanStatus.Unlocked, lv, endTime: 0 }));
    this.attribList.list = bonusesOf(Skin, row, lv);
    this.richTalent.visible = talent > 0;
    this.richTalent.text = `<outline color=black width=2><color=#FFFF00>Talent </color><color=#FFFF00>+${talent}</color></outline>`;
  }
}
