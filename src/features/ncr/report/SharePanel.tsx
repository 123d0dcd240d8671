import { useContext, useState } from 'react';
import { View } from 'react-native';
import { useData } from '@/core/data/useData';
import { confirm, say } from '@/core/dialogs';
import { ScreenCtx, unsaved } from '@/core/leaving';
import { messageOf } from '@/core/messageOf';
import { wt } from '@/core/server/webDict';
import { type Lang, t } from '@/core/texts';
import { Button } from '@/kit/Button';
import { Check } from '@/kit/Check';
import { AlertBox } from '@/kit/notices';
import { Panel } from '@/kit/Panel';
import { Select } from '@/kit/Select';
import { WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import type { SharePanelProps } from '../pieces';
import type { NcrSections } from './ncrReport';
import { loadDocWords, shareNcr } from './shareNcr';

/** The customer learns of the costs and of who did what only when the user says so. */
const FOR_THE_CUSTOMER: NcrSections = { insp: true, parts: true, photos: true, cost: false, hist: false };

const DOC_LANGS: Lang[] = ['de', 'tr', 'en'];

/** Hands the document about a non-conformance to the customer. */
export function SharePanel({ record, list, openLink, onClose }: SharePanelProps) {
  const { project_id: pid, inspection, multi } = record;
  const { data: words } = useData(() => loadDocWords(pid), [pid]);
  const [sections, setSections] = useState(FOR_THE_CUSTOMER);
  const [chosen, setChosen] = useState<Lang>();
  const screen = useContext(ScreenCtx);
  const lang = chosen ?? (words?.def || 'de');
  const offered: (keyof NcrSections)[] = [
    ...(inspection ? (['insp'] as const) : []),
    ...(multi?.parts.length ? (['parts'] as const) : []),
    ...(['photos', 'cost', 'hist'] as const),
  ];

  /** What is typed in the sheet around it isn't in the record yet. */
  async function isSure() {
    if (!unsaved.read().some(work => work.screen === screen)) return true;
    const msg = t('Raporda yalnızca kaydedilenler yer alır.');
    return confirm(t('Kaydedilmemiş değişiklik var.'), msg, wt('ncr.sh_go'));
  }

  async function share() {
    if (!(await isSure())) return;
    try {
      await shareNcr(record, list, sections, lang);
    } catch (error) {
      return say(wt('ncr.sh_fail'), messageOf(error));
    }
    onClose();
    await say(wt('ncr.sh_ok'));
  }

  return (
    <Panel title={wt('ncr.sh_btn')} lead={wt('ncr.sh_s')} bodyStyle={{ gap: 12 }}>
      {words?.cl === false && (
        <>
          <AlertBox title={wt('ncr.sh_nolink')} />
          <Button
            title={wt('ncr.sh_nolink_go')}
            onPress={() => openLink(`/project_setup.php?pid=${pid}&step=client`)}
          />
        </>
      )}
      <Button title={wt('ncr.sh_view')} onPress={() => openLink(`/client.php?pid=${pid}&preview=1#docs`)} />
      <View>
        <TrText style={WT.h3}>{wt('ncr.sh_sec')}</TrText>
        {offered.map(key => (
          <Check
            key={key}
            label={wt(`ncr.sh_sec_${key}`)}
            value={sections[key]}
            onChange={isOn => setSections({ ...sections, [key]: isOn })}
          />
        ))}
      </View>
      <Select
        label={wt('ncr.sh_lang')}
        value={lang}
        options={DOC_LANGS.map(code => [code, wt(`ncr.sh_l_${code}`)])}
        onChange={setChosen}
      />
      <Button kind="pri" icon="send" title={wt('ncr.sh_go')} onPress={share} />
      <Button kind="ghost" title={wt('common.cancel')} onPress={onClose} />
    </Panel>
  );
}
