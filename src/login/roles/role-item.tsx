import { VocationCommonImg } from '../../core/constants/vocations';
import { GameUtils } from '../../core/game-utils';
import type { AccountRole } from '../../core/global-config';
import { LanguageConst } from '../../core/texts/language-const';
import { make } from '../../engine/make';
import { Image } from '../../engine/pictures/image';
import { Column, Row } from '../../ui/kit/box';
import { Icon, SkinPicture } from '../../ui/kit/icon';
import { Label } from '../../ui/kit/label';
import { ListRow } from '../../ui/kit/list-row';
import { textColor } from '../../ui/kit/theme';

/** List entry for a free character slot. */
export const FREE_SLOT = -1;
export type RoleEntry = AccountRole | typeof FREE_SLOT;

export const ROW_LAYOUT = { height: 78, gap: 20 } as const;

/** Row for a character of the account, or for a free slot. */
export class RoleItem extends ListRow<RoleEntry> {
  onDelete?: (role: AccountRole) => void;
  onFreeSlotTap?: () => void;
  private readonly icon = make(Image, { style: { width: 52, height: 52 } });
  private readonly txtName = make(Label, { look: 'heading', fit: true });
  private readonly txtLevel = make(Label, { look: 'small', color: textColor.vellum.muted, fit: true });
  private readonly role = (
    <Row gap={12} grow={1} style={{ paddingLeft: 16, paddingRight: 4 }}>
      {this.icon}
      <Column gap={2} grow={1}>
        {this.txtName}
        {this.txtLevel}
      </Column>
      <Row name="btnDelete" justify="center" style={{ width: 60, height: 60 }} onTap={() => this.requestDeletion()}>
        <Icon icon="delete" size={34} />
      </Row>
    </Row>
  );
  private readonly free = (
    <Row gap={14} justify="center" grow={1} style={{ alignSelf: 'stretch' }} onTap={() => this.onFreeSlotTap?.()}>
      <SkinPicture skin="plus" />
      <Label look="heavy" text="Create New Role" />
    </Row>
  );

  view = () => {
    this.style = { height: ROW_LAYOUT.height, paddingHorizontal: 0 };
    return [this.role, this.free];
  };

  protected override updateByDataSource(): void {
    const { dataSource } = this;
    const isFree = dataSource === FREE_SLOT;
    this.role.visible = !isFree;
    this.free.visible = isFree;
    if (!dataSource || isFree) return;
    const { name, lv, race, vocation } = dataSource;
    this.icon.frame = VocationCommonImg[vocation] ?? '';
    this.txtName.text = GameUtils.getRealName(name);
    this.txtLevel.text = `Lv.${lv} ${LanguageConst.race[race] ?? ''}`;
  }

  private requestDeletion(): void {
    const { dataSource } = this;
    if (dataSource && dataSource !== FREE_SLOT) this.onDelete?.(dataSource);
  }
}
