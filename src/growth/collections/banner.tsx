/*
 * Builds a tappable picture tile with a caption bar and a red dot. The parts are created once as
 * fields and arranged in the constructor; the setters then write into them, so a property can
 * change without a new layout. Whoever creates the banner supplies the name, picture, progress and
 * dot.
 */
import { DownLoadManager } from '../../core/content/down-load-manager';
import { DownLoadUtils } from '../../core/content/down-load-utils';
import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { Image } from '../../engine/pictures/image';
import { Box, Row } from '../../ui/kit/box';
import { Label } from '../../ui/kit/label';
import { RichText } from '../../ui/kit/rich-text';
import { textColor } from '../../ui/kit/theme';
import { RedPointComp } from '../../ui/red-dots/red-point-comp';
import type { RedPoint } from '../../ui/red-dots/red-point-id';

const insetStyle = (edge: number) =>
  ({ position: 'absolute', left: edge, right: edge, top: edge, bottom: edge }) as const;

/** Banner that leads to a part of the collection: a picture, its name, and how much of it is done. */
export class Banner extends Box {
  private readonly picture = make(Image, { fit: 'cover', style: insetStyle(3) });
  private readonly title = make(Label, { look: 'heading', color: textColor.ink.title });
  private readonly count = make(RichText, { look: 'heavy', ground: 'ink' });
  private readonly dot = new RedPointComp();

  constructor(node?: Node) {
    super(node);
    // With a basis of 0 and equal growth, banners in one column share its height evenly, between
    // 150 and 300.
    this.style = { flexGrow: 1, flexBasis: 0, minHeight: 150, maxHeight: 300, alignItems: 'flex-end' };
    // Order matters: the frame lies over the picture, which is inset by 3 to stay within its edge,
    // and the caption lies over both.
    this.append([
      this.picture,
      <Box skin="window" style={insetStyle(0)} />,
      <Row
        skin="tooltip"
        justify="space-between"
        style={{ height: 64, flexGrow: 1, margin: 12, paddingHorizontal: 22 }}
      >
        {[this.title, this.count]}
      </Row>,
    ]);
    this.node.addChild(this.dot.node);
  }

  set text(text: string) {
    this.title.text = text;
  }

  set background(name: string) {
    this.picture.src = DownLoadManager.getRemoteUrl(DownLoadUtils.getImgUrl(`bg/${name}`, 'png'));
  }

  set redPoint(id: RedPoint) {
    this.dot.redPointIdList = [id];
  }

  set done([count, all]: readonly [number, number]) {
    // For 3 of 10 the text is "3/10", with just the 3 in the colour for good values.
    this.count.text = `<color=${textColor.ink.good}>${count}</color>/${all}`;
  }
}
