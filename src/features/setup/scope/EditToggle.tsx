import { wt } from '@/core/server/webDict';
import { Button } from '@/kit/Button';

type Props = { name: string; isOpen: boolean; onChange: (isOpen: boolean) => void };

/** Shows what can be changed of an area or a group, and hides it again. */
export const EditToggle = ({ name, isOpen, onChange }: Props) => (
  <Button
    sm
    kind="ghost"
    icon="edit"
    aria-expanded={isOpen}
    a11y={`${wt('kur.edit')}: ${name}`}
    onPress={() => onChange(!isOpen)}
  />
);
