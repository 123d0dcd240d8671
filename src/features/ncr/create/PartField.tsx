import { memo } from 'react';
import { wt } from '@/core/server/webDict';
import { t } from '@/core/texts';
import { Button } from '@/kit/Button';
import { Row } from '@/kit/Row';
import { Tag } from '@/kit/Tag';
import { WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import type { ChosenPart } from './form';
import { PartSearch } from './PartSearch';

type Props = {
  project: number;
  part: ChosenPart | null;
  /** The same function each time spares the list a redraw with every key typed below it. */
  onChange: (part: ChosenPart | null) => void;
  label?: string;
  /** More parts aren't offered at once. */
  most?: number;
};

/** What it is about: a finding, an inspection. */
export const PartField = memo(function PartField({ project, part, onChange, label = wt('ncr.part'), most }: Props) {
  if (!part) return <PartSearch key={project} project={project} label={label} most={most} onPick={onChange} />;
  return (
    <Row>
      <TrText style={WT.body}>{label}:</TrText>
      <Tag text={part.label} style={{ alignSelf: 'center' }} />
      <Button sm icon="x" a11y={wt('ncr.part_clear') || t('Temizle')} onPress={() => onChange(null)} />
    </Row>
  );
});
