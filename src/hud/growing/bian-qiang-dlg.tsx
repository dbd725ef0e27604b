import { make } from '../../engine/make';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { Column } from '../../ui/kit/box';
import { Popup } from '../../ui/kit/frame';
import { Heading } from '../../ui/kit/panel';
import { BianqiangGuideItem } from './bianqiang-guide-item';
import { guideTable } from './guide-table';
import { canHelp } from './ways-on';

/** All that makes a character stronger. */
export class BianQiangDlg extends BaseDialog {
  override kind = 'popup' as const;
  override closesOutside = true;
  private readonly listmiddle = make(Column, { name: 'listmiddle', gap: 10 });

  view = () => (
    <Popup
      title="Get Stronger"
      onClose={this.onClickCloseBtn}
      pageStyle={{ alignItems: 'stretch', gap: 6, padding: 26 }}
    >
      <Heading text="Develop yourself by" />
      {this.listmiddle}
    </Popup>
  );

  override refresh(): void {
    this.listmiddle.refill(
      guideTable
        .all()
        .filter(canHelp)
        .map((row) => {
          const item = new BianqiangGuideItem();
          item.init(row, this.onClickCloseBtn);
          return item;
        }),
    );
  }
}
