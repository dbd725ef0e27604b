import { DownLoadManager } from '../../core/content/down-load-manager';
import { DownLoadUtils } from '../../core/content/down-load-utils';
import type { Child } from '../../engine/component';
import { Image } from '../../engine/pictures/image';
import { Box } from '../../ui/kit/box';

const PICTURE = DownLoadUtils.getImgUrl('bg/wxshare_baner_1', '.png');
const within = (edge: number) => ({ position: 'absolute', left: edge, right: edge, top: edge, bottom: edge }) as const;

/** The picture over the gifts of a club, with what stands on it. */
export const Banner = ({ height = 316, children }: { height?: number; children?: Child }) => (
  <Box style={{ height }}>
    <Image src={DownLoadManager.getRemoteUrl(PICTURE)} fit="cover" style={within(3)} />
    <Box skin="window" style={within(0)} />
    {children}
  </Box>
);
