import { LanguageConst } from '../../core/texts/language-const';
import { make } from '../../engine/make';
import { BaseView } from '../../ui/dialogs/base-view';
import { Column } from '../../ui/kit/box';
import { Panel } from '../../ui/kit/panel';
import { Steps } from '../../ui/kit/steps';
import { Banner } from './banner';
import { CopyLine } from './copy-line';
import { wechatConstants } from './tables';

/** Page with the game's official account in the host app. Players who follow the account get a gift code. */
export class WXPublicView extends BaseView {
  private readonly account = make(CopyLine, { title: 'Official account' });

  view = () => (
    <Column gap={26} grow={1}>
      <Banner />
      <Panel>{this.account}</Panel>
      <Steps texts={`${LanguageConst.wxPublic1}\n${LanguageConst.wxPublic2}`.split('\n')} inRows />
    </Column>
  );

  override refresh(): void {
    this.account.text = wechatConstants.get('publicName')?.value ?? '';
  }
}
