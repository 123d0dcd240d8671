import type { ReactNode } from 'react';
import { t } from '@/core/texts';
import { Btn } from '@/ui/Btn';
import { Card } from '@/ui/Card';
import { List } from '@/ui/List';
import { type Answers, restOk, type WorkItem } from '../../model/items';

type Props = {
  items: readonly WorkItem[];
  sub?: string;
  disabled?: boolean;
  /** Its items have fields for what is measured. */
  hasValues?: boolean;
  /** What the button below says while nothing is answered yet. */
  all?: string;
  /** Marks all that isn't answered yet as conforming. */
  onRest: (answers: Answers) => void;
  children?: ReactNode;
};

export function ChecklistCard({ items, sub, disabled, hasValues, all, onRest, children }: Props) {
  const rest = restOk(items, hasValues);
  const n = Object.keys(rest).length;
  return (
    <Card title={t('Kontrol listesi')} sub={sub}>
      {!disabled && n > 0 && (
        <Btn
          small
          icon="check-circle"
          title={(n === items.length && all) || t('Kalan {n} maddeyi uygun işaretle', { n })}
          onPress={() => onRest(rest)}
        />
      )}
      <List>{children}</List>
    </Card>
  );
}
