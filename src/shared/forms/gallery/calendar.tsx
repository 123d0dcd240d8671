import { useState } from 'react';
import { addDays, today } from '@/core/dates';
import { t } from '@/core/texts';
import { Btn } from '@/ui/Btn';
import { CalModal } from '../calendar/CalModal';

export default function Calendar() {
  const [isOpen, setOpen] = useState(true);
  const [day, setDay] = useState(addDays(today(), -1));
  const marks = { [addDays(day, -2)]: 'miss', [addDays(day, -3)]: 'wait', [day]: 'miss' };
  return (
    <>
      <Btn title={day} onPress={() => setOpen(true)} />
      <CalModal
        open={isOpen}
        value={day}
        max={addDays(today(), 9)}
        marks={marks}
        title={t('Ne zaman?')}
        onPick={setDay}
        onClear={() => {}}
        onClose={() => setOpen(false)}
      />
    </>
  );
}
