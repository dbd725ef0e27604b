/*
 * Sums the levels and the stars of all war souls and shows each sum against its next milestone.
 * Everything is worked out anew in `refresh`, which also runs on `ZHANHUN_SHOUJI_UPDATE`, from the
 * souls and milestones of `ZhanLuManager` and the claim records in `playerData.zhCardsj`. Tapping
 * a row opens the reward dialog for that kind.
 */
import { EventType } from '../../core/events/event-type';
import { GlobalData } from '../../core/record/global-data';
import { make } from '../../engine/make';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { Column } from '../../ui/kit/box';
import { Popup } from '../../ui/kit/frame';
import { Icon, SkinPicture } from '../../ui/kit/icon';
import { Label } from '../../ui/kit/label';
import { ListRow } from '../../ui/kit/list-row';
import { RichText } from '../../ui/kit/rich-text';
import { textColor } from '../../ui/kit/theme';
import { RedPointManager } from '../../ui/red-dots/red-point-manager';
import { boxStateOf } from '../../ui/rewards/gift-state';
import { ZhanLuManager } from './zhan-lu-manager';

const { good, muted } = textColor.vellum;
/**
 * The position in this list is the kind number that `getDataByType` and the reward dialog receive,
 * so the order matters: 0 is levels, 1 is stars. `of` names the field of a soul that is summed.
 */
const milestoneKinds = [
  { text: 'War soul levels', icon: 'first', of: 'lv' },
  { text: 'War soul stars', icon: 'levelUp', of: 'zhanHunStar' },
] as const;

/** Popup with two kinds of milestones: for the levels of all war souls, and for their stars. */
export class ZhanLujinianDlg extends BaseDialog {
  override kind = 'popup' as const;
  override closesOutside = true;
  private readonly rows = make(Column, { gap: 16 });

  view = () => (
    <Popup title="Cranial Chronicle" onClose={this.onClickCloseBtn} pageStyle={{ alignItems: 'stretch' }}>
      <Label
        look="caption"
        color={muted}
        align="center"
        text="Rewards for levels and stars of all your war souls"
        wrap
      />
      {this.rows}
    </Popup>
  );

  override onLoad(): void {
    super.onLoad();
    this.on.addEvent(EventType.ZHANHUN_SHOUJI_UPDATE, this.refresh, this);
  }

  override refresh(): void {
    const rows = milestoneKinds.map(({ text, icon, of }, type) => {
      const milestones = ZhanLuManager.getInstance().getDataByType(type);
      const states = milestones.map(({ id }) => boxStateOf(GlobalData.playerData.zhCardsj.get(id)?.status));
      // Souls at levels 3 and 5 give 8.
      const sum = ZhanLuManager.getInstance()
        .getZhanHunData()
        .reduce((all, soul) => all + soul[of], 0);
      // `map` has already made a new array, so sorting in place leaves the manager's list alone.
      const goals = milestones.map(({ count }) => count).sort((a, b) => a - b);
      // The first goal above the sum. With goals 10, 20 and 30, a sum of 10 shows 10/20, and a sum
      // of 35 stays at the last goal as 35/30. Without milestones the goal is 0.
      const next = goals.find((count) => count > sum) ?? goals.at(-1) ?? 0;
      const row = (
        <ListRow
          name={`milestones${type}`}
          style={{ height: 150, gap: 24, paddingHorizontal: 28 }}
          onTap={() => void LayerManager.instance?.showDlg(DialogName.ZhanLujinianRewardDlg, type)}
        >
          <Icon icon={icon} size={84} />
          <Column gap={8} grow={1}>
            <Label look="heading" text={text} />
            <RichText text={`<color=${good}>${sum}</color>/${next}`} />
          </Column>
          <Label look="caption" color={muted} text="Rewards" />
          <SkinPicture skin="more" tint={muted} />
        </ListRow>
      );
      // One claimable milestone is enough for the dot.
      RedPointManager.showOrHideRed(row, states.includes('claimable'));
      return row;
    });
    this.rows.replaceChildren(rows);
  }
}
