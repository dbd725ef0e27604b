/*
 * Shows a downloaded picture inside a window skin that fills the whole box and is drawn after the
 * picture, with the children last.
 */
import { DownLoadManager } from '../../core/content/down-load-manager';
import { DownLoadUtils } from '../../core/content/down-load-utils';
import type { Child } from '../../engine/component';
import { Image } from '../../engine/pictures/image';
import { Box } from '../../ui/kit/box';

const PICTURE_PATH = DownLoadUtils.getImgUrl('bg/wxshare_baner_1', '.png');
/**
 * Pins all four edges, so the size follows the parent: a height of 316 with an edge of 3 leaves
 * 310.
 */
const insetStyle = (edge: number) =>
  ({ position: 'absolute', left: edge, right: edge, top: edge, bottom: edge }) as const;

/** Picture above the gifts of a club, with the children in front of the picture. */
export const Banner = ({ height = 316, children }: { height?: number; children?: Child }) => (
  <Box style={{ height }}>
    <Image src={DownLoadManager.getRemoteUrl(PICTURE_PATH)} fit="cover" style={insetStyle(3)} />
    <Box skin="window" style={insetStyle(0)} />
    {children}
  </Box>
);
