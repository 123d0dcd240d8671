import { StyleSheet, View } from 'react-native';
import { mergeRows } from '@/core/mergeRows';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { useDraft } from '@/core/useDraft';
import { Panel, Sec } from '@/kit/Panel';
import { Select } from '@/kit/Select';
import { TickBox } from '@/kit/TickBox';
import { W, WT } from '@/kit/tables';
import { newerNotes } from '@/shared/forms/newerNotes';
import { letterScale } from '@/ui/letterScale';
import { TrText } from '@/ui/TrText';
import { noticeForm } from './forms';
import { askAccount, type OwnAccount } from './requests';

const CHANNELS = ['phone', 'email'] as const;
type Channel = (typeof CHANNELS)[number];

const channelName = (channel: Channel) => wt(`acc.${channel}_ch`);
const quietName = (hours: string) => (hours ? hours.replace('-', ' – ') : wt('acc.quiet_none'));
const countries = () => ['DE', 'TR'].map(code => [code, wt(`acc.tz_${code.toLowerCase()}`)] as const);

export function useNotices({ data, look, change, tell }: OwnAccount) {
  const draft = useDraft('account notices', noticeForm(data));

  async function save() {
    await draft.saveOver({
      look,
      read: noticeForm,
      merge: { rows: mergeRows },
      send: ({ rows, ...hours }) =>
        change(() => askAccount('notify', { rows: rows.map(({ key, ...row }) => ({ type: key, ...row })), ...hours })),
    });
    tell(wt('common.saved'));
  }

  return { draft, save };
}

type Props = { account: OwnAccount; form: ReturnType<typeof useNotices> };

/** What reaches the user, how, and when not. */
export function NoticePanel({ account: { data }, form: { draft } }: Props) {
  const { values, edit } = draft;
  const { rows, quiet, tz } = values;
  const note = newerNotes(draft);

  const toggle = (key: string, channel: Channel) =>
    edit({ rows: rows.map(row => (row.key === key ? { ...row, [channel]: !row[channel] } : row)) });

  return (
    <Panel flush title={wt('acc.notify')} lead={wt('acc.notify_hint')}>
      <Sec>
        <View style={styles.row}>
          <TrText style={[WT.h3, styles.label]}>{wt('acc.when')}</TrText>
          {CHANNELS.map(channel => (
            <TrText key={channel} style={[WT.h3, styles.channel]}>
              {channelName(channel)}
            </TrText>
          ))}
        </View>
        {data.notify.map(({ type, label }) => (
          <View key={type} style={[styles.row, styles.line]}>
            <TrText style={[WT.body, styles.label, styles.type]}>{label}</TrText>
            {CHANNELS.map(channel => (
              <View key={channel} style={styles.channel}>
                <TickBox
                  label={dotted(label, channelName(channel))}
                  isOn={!!rows.find(({ key }) => key === type)?.[channel]}
                  onPress={() => toggle(type, channel)}
                />
              </View>
            ))}
          </View>
        ))}
      </Sec>
      <Sec last style={{ gap: 14 }}>
        <View>
          <Select
            label={wt('acc.quiet')}
            options={data.quiet_opts.map(hours => [hours, quietName(hours)] as const)}
            // What isn't on offer any more still shows.
            placeholder={quietName(quiet)}
            value={quiet}
            onChange={quiet => edit({ quiet })}
          />
          {note('quiet', quietName)}
        </View>
        <View>
          <Select label={wt('acc.tz')} options={countries()} value={tz} onChange={tz => edit({ tz })} />
          {note('tz', tz => countries().find(([code]) => code === tz)?.[1])}
        </View>
        <TrText style={WT.note}>{wt('acc.quiet_hint')}</TrText>
      </Sec>
    </Panel>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row' },
  line: { borderTopWidth: 1, borderTopColor: W.ln2 },
  label: { flex: 1 },
  // On one line with the boxes.
  type: { paddingVertical: 11 },
  channel: { width: 64 * letterScale(), alignItems: 'center', textAlign: 'center' },
});
