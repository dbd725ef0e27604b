import { MyComponent } from '../../core/start/my-component';
import { make } from '../../engine/make';
import { Box } from '../../ui/kit/box';
import { Label } from '../../ui/kit/label';
import { ListRow } from '../../ui/kit/list-row';
import { setSkin } from '../../ui/kit/skin';
import type { SkinName } from '../../ui/kit/skins';
import { textColor } from '../../ui/kit/theme';
import type { ServerGroup } from './server-groups';

/** Dot whose colour shows how full a server is. */
export class ServerStatusDot extends Box {
  set look(skin: SkinName) {
    this.skin = skin;
    this.style = { width: 26, height: 26 };
  }
}

/**
 * Maximum number of characters in one line. Longer names take two lines, as groups differ by the numbers at the end.
 */
const MAX_LINE_LENGTH = 16;

export class GroupRow extends MyComponent<ServerGroup> {
  private readonly label = make(Label, { align: 'center', maxLines: 2 });

  view = () => {
    this.style = { height: 64, paddingHorizontal: 14, alignItems: 'center', justifyContent: 'center' };
    return this.label;
  };

  set selected(isSelected: boolean) {
    setSkin(this, isSelected ? 'segmentOn' : 'segmentOff');
    this.label.color = isSelected ? textColor.vellum.text : textColor.vellum.muted;
  }

  protected override updateByDataSource(): void {
    const { name = '' } = this.dataSource ?? {};
    if (name.length > MAX_LINE_LENGTH) Object.assign(this.label, { look: 'small', fit: false, wrap: true });
    else Object.assign(this.label, { look: 'buttonSmall', wrap: false, fit: true });
    this.label.text = name;
  }
}

export class ServerRow extends ListRow<number> {
  private readonly dot = make(ServerStatusDot, { look: 'busy' });
  private readonly label = make(Label, { look: 'heading', fit: true });

  view = () => {
    this.name = 'svrItem';
    this.style = { height: 76 };
    return [this.dot, this.label];
  };

  show(name: string, isNewest: boolean): void {
    this.dot.look = isNewest ? 'online' : 'busy';
    this.label.text = name;
  }
}
