/*
 * Draws an affix in two forms: its icon centred on a square plate, and a row that sets this plate
 * beside the title. The caller chooses the size of the plate and passes the affix itself, so
 * nothing is looked up here.
 */
import { DownLoadManager } from '../../core/content/down-load-manager';
import { DownLoadUtils } from '../../core/content/down-load-utils';
import { Image } from '../../engine/pictures/image';
import { Box, Row } from '../../ui/kit/box';
import { Label } from '../../ui/kit/label';
import { textColor } from '../../ui/kit/theme';
import type { Affix } from './affix-map';

const affixIconUrl = (icon: string): string =>
  DownLoadManager.getRemoteUrl(DownLoadUtils.getImgUrl(`fubenCiTiao/${icon}`, 'png'));

export const AffixSign = ({ affix, size }: { affix: Affix; size: number }) => {
  // The icon takes about three quarters of the plate: 62 for a size of 84, 41 for 56.
  const side = Math.round(size * 0.74);
  return (
    <Box skin="activity" justify="center" align="center" style={{ width: size, height: size }}>
      <Image src={affixIconUrl(affix.icon)} style={{ width: side, height: side }} />
    </Box>
  );
};

/** Row with the icon and the name of an affix. */
export const AffixRow = ({ affix }: { affix: Affix }) => (
  <Row gap={12} style={{ height: 70 }}>
    <AffixSign affix={affix} size={56} />
    <Label look="caption" color={textColor.vellum.text} text={affix.title} />
  </Row>
);
