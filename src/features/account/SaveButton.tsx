import { wt } from '@/core/server/webDict';
import { Button } from '@/kit/Button';

type Props = {
  /** The panel that it saves: the page has several. */
  panel: string;
  isDirty: boolean;
  onPress: () => Promise<unknown>;
};

export const SaveButton = ({ panel, isDirty, onPress }: Props) => (
  <Button
    kind="pri"
    title={wt('common.save')}
    a11y={`${wt('common.save')}: ${panel}`}
    disabled={!isDirty}
    onPress={onPress}
  />
);
