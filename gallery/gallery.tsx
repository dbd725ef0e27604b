import { type Child, Component } from '../src/engine/component';
import { make } from '../src/engine/make';
import { Column } from '../src/ui/kit/box';
import { DialogFrame } from '../src/ui/kit/frame';
import { TabBar } from '../src/ui/kit/tabs';
import { Lists } from './pages/lists';
import { Panels } from './pages/panels';
import { Pictures } from './pages/pictures';
import { Pieces } from './pages/pieces';
import { Texts } from './pages/texts';

const pages: Record<string, () => Child> = {
  Pieces: () => <Pieces />,
  Panels: () => <Panels />,
  Texts: () => <Texts />,
  Lists: () => <Lists />,
  Pictures: () => <Pictures />,
};
const names = Object.keys(pages);

/** Every shared widget, to look at and to touch. `?page=Lists` opens one of them. */
export class Gallery extends Component {
  private readonly tabs = make(TabBar, { tabs: names, onSelect: (index) => this.open(index) });
  private readonly page = make(Column, { style: { flexGrow: 1, flexBasis: 0 } });

  view = () => {
    this.style = { width: '100%', height: '100%' };
    return (
      <DialogFrame title="Gallery" tabs={this.tabs}>
        {this.page}
      </DialogFrame>
    );
  };

  onLoad(): void {
    const asked = names.indexOf(new URLSearchParams(location.search).get('page') ?? '');
    this.tabs.group.select(Math.max(0, asked));
  }

  private open(index: number): void {
    for (const old of this.page.node.nodes) old.destroy();
    this.page.children = pages[names[index]!]!();
  }
}
