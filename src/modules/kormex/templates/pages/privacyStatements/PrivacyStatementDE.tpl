{Template {
  $classpath: "modules.kormex.templates.pages.privacyStatements.PrivacyStatementDE",
  $macrolibs: { common: "modules.kormex.templates.lib.Common" }
}}

{macro main()}
  <dl role="none" lang="de" class="boxShadowNone backgroundWhite">
    <div class="contactSec label privacyStatementAlign">
      <div class="privacyStatement privacyLabel">Velmora Travel: Datenschutzerklärung</div>
      <p></p>
      <p align="justify">Velmora Travel Systems Ltd („Velmora“) stellt Unternehmen Websites bereit, auf denen deren Mitarbeiter Geschäftsreisen buchen und verwalten. Velmora hat seinen Sitz in London und betreibt diese Websites für Kunden in Europa, Amerika, im Nahen Osten, in Afrika und in Asien.</p>
      <p align="justify">Diese Erklärung sagt Ihnen, welche personenbezogenen Daten die Buchungswebsite erhebt, wofür sie verwendet werden, wer sie erhält und was Sie von uns verlangen können.</p>
      <p align="justify">Die Erklärung dient Ihrer Information. Sie ist keine verbindliche Zusicherung und begründet keinen Vertrag zwischen Ihnen und Velmora. Die verbindlichen Bestimmungen, auch die zum Datenschutz, stehen in den Verträgen zwischen Velmora und seinen Kunden.</p>
      <p align="justify">Die Erklärung behandelt diese Themen:</p>
      <ol>
        <li>Welche Daten erhoben und wie sie innerhalb von Velmora verwendet werden</li>
        <li>Wer sonst Daten erhält</li>
        <li>Wie Daten geschützt werden</li>
        <li>Wie Sie Ihre Daten einsehen, berichtigen und löschen können</li>
        <li>Wie Sie uns erreichen</li>
      </ol>
      <p align="justify">Wenn Sie eine Frage zu Ihren Daten haben, wenden Sie sich bitte zuerst an die Reisestelle Ihres Unternehmens oder an Ihr Geschäftsreisebüro: Dort weiß man, wie die Website für Sie eingerichtet ist. Kann man Ihnen dort nicht helfen, schreiben Sie uns gern an die Adresse in Abschnitt 5.</p>
      <h4>1. Erhebung von Daten und ihre Verwendung innerhalb von Velmora</h4>
      <p align="justify">Die Buchungswebsite wird für Unternehmen betrieben, die Kunden von Velmora sind, und für die Geschäftsreisebüros, die diese Unternehmen betreuen. Nur berechtigte Nutzer dürfen sie verwenden: Mitarbeiter dieser Unternehmen sowie andere Personen, denen die Unternehmen erlauben, in ihrem Auftrag zu reisen oder Reisen zu organisieren. Wer berechtigt ist, entscheidet Ihr Unternehmen.</p>
      <p align="justify">Jeder berechtigte Nutzer hat ein Profil. Es erspart Ihnen, bei jeder Reise dieselben Angaben zu machen, und sagt der Website, welche Reiserichtlinien Ihres Unternehmens für Sie gelten und wer Ihre Reisen genehmigt.</p>
      <p align="justify">Um eine Buchung zu bestätigen, verlangen Fluggesellschaften, Bahnen, Hotels und Autovermieter einige personenbezogene Daten: Ihren Namen, Ihre Kontaktdaten, ein Zahlungsmittel und bei manchen Reisen die Angaben aus Ihrem Reisepass oder Personalausweis. Diese Daten werden in Rechenzentren von Velmora in der Europäischen Union gespeichert. Wir erhalten sie von Ihnen, von der Person, die Ihre Reisen organisiert, oder aus den Personaldaten Ihres Unternehmens.</p>
      <h5>Freiwillige Angaben</h5>
      <p align="justify">Sie können Angaben hinzufügen, die Ihre Reisen angenehmer machen, etwa bevorzugte Sitzplätze und Mahlzeiten sowie Ihre Mitgliedschaften in Treueprogrammen von Fluggesellschaften, Hotels und Autovermietern. Diese Angaben sind freiwillig, und Sie können auch ohne sie buchen. Bedenken Sie bitte, dass eine gewünschte Mahlzeit oder Leistung etwas über Ihre Gesundheit oder Ihre Religion aussagen kann.</p>
      <p align="justify">Die Website verlangt niemals eine staatliche Sozialversicherungsnummer, und wir raten Ihnen, in keinem Feld eine einzugeben.</p>
      <h5>Warum Daten erhoben und weitergegeben werden</h5>
      <p align="justify">Wir verwenden Ihre Daten, um auszuführen, was Sie auf der Website in Auftrag geben. Dazu gehen Buchungsaufträge an vier Arten von Systemen:</p>
      <ul>
        <li>Computerreservierungssysteme, über die Flüge, Hotels und Mietwagen gebucht werden</li>
        <li>die Buchungssysteme von Fluggesellschaften, Bahnen und anderen Anbietern, die direkt verkaufen</li>
        <li>die Systeme Ihres Geschäftsreisebüros, das Tickets ausstellt und Sie unterwegs betreut</li>
        <li>die Systeme, mit denen Ihr Unternehmen Reisen genehmigt, bezahlt und abrechnet</li>
      </ul>
      <p align="justify">Mit den Daten aus Ihrem Profil passt sich die Website außerdem an Sie an: Sie zeigt Ihren üblichen Flughafen zuerst, schlägt Ihre bevorzugten Anbieter vor und spricht Ihre Sprache.</p>
      <h5>Auswertungen und Berichte</h5>
      <p align="justify">Wir werten aus, wie der Dienst genutzt wird, um Fehler zu finden, Kapazitäten zu planen und die Website zu verbessern. Aus den Buchungen erstellen wir auch Berichte für Ihr Unternehmen, zum Beispiel über seine Reisekosten und darüber, wie gut seine Reiserichtlinien eingehalten werden.</p>
      <h4>2. Weitergabe an andere</h4>
      <p align="justify">Velmora legt überall das Datenschutzrecht der Europäischen Union als Maßstab an, auch in Ländern, deren eigenes Recht weniger verlangt. Alle, die in unserem Auftrag mit Daten umgehen, sind vertraglich an denselben Maßstab gebunden.</p>
      <p align="justify">Unsere Verträge mit Kunden regeln, was wir weitergeben dürfen und an wen. Zusammengefasste Daten, etwa die Zahl der Reisen zwischen zwei Städten, werden nur weitergegeben, wenn niemand darin zu erkennen ist. Innerhalb der Velmora-Gruppe werden Daten so weit ausgetauscht, wie es die Berichte für Kunden erfordern.</p>
      <h5>Mitteilungen der Website</h5>
      <p align="justify">Die Website verschickt personenbezogene Daten bei drei Anlässen:</p>
      <ul>
        <li>wenn Sie eine Reise buchen, ändern oder stornieren und wenn eine Reise genehmigt werden muss</li>
        <li>wenn der <b>Reiseimport</b> Buchungen zu Ihren Reisen hinzufügt, die Sie anderswo vorgenommen haben, zum Beispiel direkt bei einem Hotel</li>
        <li>wenn Sie die Website bitten, jemandem einen Reiseplan zu senden</li>
      </ul>
      <p align="justify">Je nach Anlass gehen die Daten an diese Empfänger:</p>
      <ul>
        <li>Sie selbst und die Personen, die Ihre Reisen organisieren oder genehmigen</li>
        <li>die Reiseanbieter und das Geschäftsreisebüro, die Ihre Buchung ausführen</li>
        <li>andere Personen, deren Adressen Sie selbst eingeben</li>
      </ul>
      <p align="justify">Wenn das mit Ihrem Unternehmen vereinbart ist, hält der <b>Profilabgleich</b> Ihr Profil außerdem auf demselben Stand wie Datenbanken außerhalb der Website, etwa das Mitarbeiterverzeichnis Ihres Unternehmens oder die Profile bei Ihrem Geschäftsreisebüro.</p>
      <h5>Links zu anderen Websites</h5>
      <p align="justify">Die Website enthält Links zu Websites anderer Anbieter, zum Beispiel zum Check-in einer Fluggesellschaft. Velmora hat keinen Einfluss auf deren Inhalt und auf ihren Umgang mit Ihren Daten und übernimmt dafür keine Verantwortung. Bitte lesen Sie die Datenschutzerklärungen dieser Websites.</p>
      <h4>3. Datensicherheit</h4>
      <p align="justify">Die Informationssicherheit von Velmora ist nach ISO/IEC 27001 zertifiziert. Sie folgt schriftlichen Sicherheitsregeln, die festlegen, wer unsere Gebäude betreten und unsere Systeme benutzen darf, und wird jedes Jahr von unabhängigen Prüfern untersucht.</p>
      <p align="justify">Daten werden auf dem Weg zwischen Ihrem Gerät, der Website und den angeschlossenen Systemen verschlüsselt. Gespeicherte Daten sind gegen Verlust und unbefugten Zugriff geschützt; Kartennummern werden nur verschlüsselt gespeichert.</p>
      <h4>4. Ihre Rechte</h4>
      <p align="justify">Sie haben das Recht zu erfahren, welche personenbezogenen Daten wir über Sie speichern, und sie berichtigen und löschen zu lassen. Die meisten können Sie jederzeit in Ihrem Profil einsehen und ändern. Buchungsdaten, die wir gesetzlich aufbewahren müssen, können erst nach Ablauf dieser Frist gelöscht werden.</p>
      <p align="justify">Für alles andere schreiben Sie bitte an die Adresse in Abschnitt 5 und legen Sie die Kopie eines Dokuments bei, das Ihre Identität nachweist, damit niemand sonst Ihre Daten erhält. Wir antworten kostenlos und innerhalb eines Monats.</p>
      <h4>5. Kontakt</h4>
      <p align="justify">
        Velmora Travel Systems Ltd<br>
        Datenschutzbeauftragter<br>
        27 Tidewater Street<br>
        London E14 9ZZ<br>
        Vereinigtes Königreich
      </p>
      <p align="justify">
        Telefon: +44 20 7946 0112<br>
        Fax: +44 20 7946 0113
      </p>
      <h4>6. Änderungen dieser Erklärung</h4>
      <p align="justify">Wenn sich diese Erklärung ändert, erscheint der neue Text hier auf der Website. Ist eine Änderung für die Verwendung Ihrer Daten von Bedeutung, informieren wir vorher Ihr Unternehmen und weisen auf der ersten Seite der Website darauf hin.</p>
      <div style="padding-top: 4em;"></div>
    </div>
  </dl>
  <div style="padding-top: 4em;"></div>
{/macro}

{/Template}
