import type { StyleProp, ViewStyle } from 'react-native';
import { wt } from '@/core/server/webDict';
import { Button } from '@/shell/kit/Button';
import { openSite } from '@/shell/links/openHref';

type Props = { pid: number; disabled?: boolean; style?: StyleProp<ViewStyle> };

/** Opens the weekly report as the platform shows it. */
export const ReportButton = ({ pid, ...look }: Props) => (
  <Button
    {...look}
    icon="doc"
    // A blank keeps the button's place until its text is there.
    title={wt('ov.pdf') || ' '}
    onPress={() => openSite(`/ilerleme_raporu.php?pid=${pid}`)}
  />
);
