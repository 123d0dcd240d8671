import { useState } from 'react';
import { attempt } from '@/core/attempt';
import { say } from '@/core/dialogs';
import { wt } from '@/core/server/webDict';
import { Button } from '@/kit/Button';
import type { Option } from '@/kit/choices';
import { SegTabs } from '@/kit/SegTabs';
import { Field } from '@/kit/TextField';
import { WT } from '@/kit/tables';
import { DraftText } from '@/shared/forms/DraftText';
import { TrText } from '@/ui/TrText';
import { NCR_AREAS, NCR_STATES } from '../model/tables';
import type { NcrArea } from '../records';
import type { FormProps } from './form';
import { areaOf, mayManage } from './rules';

/** Whose list the record is on, and for managers any state, also the one that ends it. */
export function Settings({ record, draft, actions }: FormProps) {
  const [isOpen, setOpen] = useState(false);
  const { values, edit } = draft;

  async function setArea(area_sel: NcrArea) {
    if (area_sel === areaOf(record) || !(await actions.save({ area_sel }))) return;
    await say(wt('ncr.saved', { c: record.code }));
  }

  return (
    <>
      <Button
        kind="ghost"
        icon="gear"
        aria-expanded={isOpen}
        title={wt('ncr.set_btn')}
        onPress={() => setOpen(!isOpen)}
      />
      {isOpen && (
        <>
          <Field label={wt('ncr.ar_sel')} hint={wt('ncr.ar_sel_s')}>
            <SegTabs
              full
              options={NCR_AREAS.map((area): Option<NcrArea> => [area, wt(`ncr.ar_${area}`)])}
              value={areaOf(record)}
              onChange={area => attempt(setArea(area))}
            />
          </Field>
          {mayManage(record) && (
            <>
              <Field label={wt('ncr.set_st')} hint={wt('ncr.set_st_s')}>
                <SegTabs
                  options={NCR_STATES.map(state => [state, wt(`ncr.st.${state}`)] as const)}
                  value={values.status}
                  onChange={status => edit({ status })}
                />
              </Field>
              {values.status === 'void' && (
                <DraftText
                  multiline
                  label={wt('ncr.d1_void_reason')}
                  placeholder={wt('ncr.d1_void_ph')}
                  maxLength={500}
                  draft={draft}
                  name="void_reason"
                />
              )}
              <TrText style={WT.note}>{wt('ncr.d1_close_rule')}</TrText>
            </>
          )}
        </>
      )}
    </>
  );
}
