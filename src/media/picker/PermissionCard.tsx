/*
 * Shows a centred card whose title, text and button labels all come from the permission service's
 * message. It keeps no state and requests nothing itself: both buttons only call the parent, which
 * then asks the system or closes the picker.
 */
import { StyleSheet, View } from 'react-native';
import { Button, Text } from '@/components';
import { PHOTO_LIBRARY_PERMISSION_MESSAGE as message } from '@/services/permissions';
import { colors, radius, spacing } from '@/theme';

/** Explains why the album is needed, before the system's permission dialog. */
export const PermissionCard = (props: { onAgree(): void; onReject(): void }) => (
  <View style={styles.place}>
    <View style={styles.card}>
      <Text text={message.title} size="16" weight="600" />
      <Text text={message.message} size="14" style={styles.message} />
      <View style={styles.buttons}>
        <Button
          type="info"
          text={message.rejectText}
          onPress={props.onReject}
          style={styles.button}
        />
        <Button
          type="primary"
          text={message.agreeText}
          onPress={props.onAgree}
          style={styles.button}
        />
      </View>
    </View>
  </View>
);

/**
 * The outer view takes all the space it is given and centres the card in it. Both buttons have the
 * same flex value, so they share the width equally whatever the length of their labels.
 */
const styles = StyleSheet.create({
  place: { flex: 1, justifyContent: 'center', padding: spacing.$24 },
  card: {
    gap: spacing.$14,
    padding: spacing.$20,
    backgroundColor: colors.white,
    borderRadius: radius.$16,
  },
  message: { color: colors.textDim },
  buttons: { flexDirection: 'row', gap: spacing.$12, marginTop: spacing.$6 },
  button: { flex: 1, height: 44, borderRadius: 22 },
});
