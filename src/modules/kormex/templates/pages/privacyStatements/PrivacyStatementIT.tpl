{Template {
  $classpath: "modules.kormex.templates.pages.privacyStatements.PrivacyStatementIT",
  $macrolibs: { common: "modules.kormex.templates.lib.Common" }
}}

{macro main()}
  <dl role="none" lang="it" class="boxShadowNone backgroundWhite">
    <div class="contactSec label privacyStatementAlign">
      <div class="privacyStatement privacyLabel">Velmora Travel: informativa sulla privacy</div>
      <p></p>
      <p align="justify">Velmora Travel Systems Ltd («Velmora») fornisce alle aziende siti web sui quali il loro personale prenota e gestisce i viaggi di lavoro. Velmora ha sede a Londra e gestisce questi siti per clienti in Europa, nelle Americhe, in Medio Oriente, in Africa e in Asia.</p>
      <p align="justify">Questa informativa spiega quali dati personali raccoglie il sito web di prenotazione, a che cosa servono, chi li riceve e che cosa può chiederci.</p>
      <p align="justify">L'informativa ha scopo informativo. Non è una garanzia vincolante e non crea alcun contratto tra Lei e Velmora. Le condizioni vincolanti, comprese quelle sulla protezione dei dati, si trovano nei contratti tra Velmora e i suoi clienti.</p>
      <p align="justify">L'informativa tratta questi argomenti:</p>
      <ol>
        <li>Quali dati vengono raccolti e come vengono usati all'interno di Velmora</li>
        <li>Chi altro riceve i dati</li>
        <li>Come vengono protetti i dati</li>
        <li>Come può consultare, correggere e cancellare i Suoi dati</li>
        <li>Come contattarci</li>
      </ol>
      <p align="justify">Per qualsiasi domanda sui Suoi dati, si rivolga prima all'ufficio viaggi della Sua azienda o alla Sua agenzia di viaggi d'affari: sanno come il sito è configurato per Lei. Se non possono aiutarla, ci scriva pure all'indirizzo indicato nella sezione 5.</p>
      <h4>1. Raccolta delle informazioni e uso all'interno di Velmora</h4>
      <p align="justify">Il sito web di prenotazione è gestito per le aziende clienti di Velmora e per le agenzie di viaggi d'affari che le assistono. Possono usarlo solo gli utenti autorizzati: i dipendenti di queste aziende e le altre persone alle quali esse permettono di viaggiare o di organizzare viaggi per loro conto. È la Sua azienda a decidere chi è un utente autorizzato.</p>
      <p align="justify">Ogni utente autorizzato ha un profilo. Le evita di inserire gli stessi dati a ogni viaggio e indica al sito quali regole di viaggio della Sua azienda valgono per Lei e chi approva i Suoi viaggi.</p>
      <p align="justify">Per confermare una prenotazione, compagnie aeree, ferrovie, hotel e autonoleggi richiedono alcuni dati personali: il nome, i recapiti, un mezzo di pagamento e, per alcuni viaggi, i dati del passaporto o della carta d'identità. Questi dati sono conservati nei centri dati di Velmora nell'Unione europea. Li riceviamo da Lei, dalla persona che organizza i Suoi viaggi o dagli archivi del personale della Sua azienda.</p>
      <h5>Dati facoltativi</h5>
      <p align="justify">Può aggiungere dati che rendono i viaggi più comodi, come le preferenze per il posto e i pasti, e le Sue iscrizioni ai programmi fedeltà di compagnie aeree, hotel e autonoleggi. Questi dati sono facoltativi e può prenotare anche senza fornirli. Tenga presente che un pasto o un servizio richiesto può rivelare qualcosa sulla Sua salute o sulla Sua religione.</p>
      <p align="justify">Il sito non richiede mai un numero nazionale di previdenza sociale e Le consigliamo di non inserirlo in nessun campo.</p>
      <h5>Perché i dati vengono raccolti e trasmessi</h5>
      <p align="justify">Usiamo i Suoi dati per eseguire ciò che ordina sul sito. A questo scopo gli ordini di prenotazione vengono trasmessi a quattro tipi di sistemi:</p>
      <ul>
        <li>i sistemi informatici di prenotazione, con i quali si prenotano voli, hotel e auto</li>
        <li>i sistemi di prenotazione delle compagnie aeree, delle ferrovie e degli altri fornitori che vendono direttamente</li>
        <li>i sistemi della Sua agenzia di viaggi d'affari, che emette i biglietti e La assiste durante il viaggio</li>
        <li>i sistemi con i quali la Sua azienda approva, paga e contabilizza i viaggi</li>
      </ul>
      <p align="justify">I dati del Suo profilo servono anche ad adattare il sito a Lei: mostra per primo il Suo aeroporto abituale, propone i Suoi fornitori preferiti e parla la Sua lingua.</p>
      <h5>Analisi e rapporti</h5>
      <p align="justify">Analizziamo l'uso del servizio per trovare errori, pianificare le capacità e migliorare il sito. Dalle prenotazioni ricaviamo inoltre rapporti per la Sua azienda, per esempio sul costo dei viaggi e sul rispetto delle regole di viaggio.</p>
      <h4>2. Comunicazione ad altri</h4>
      <p align="justify">Velmora applica ovunque come proprio standard la normativa dell'Unione europea sulla protezione dei dati, anche nei paesi le cui leggi richiedono di meno. Tutti coloro che trattano dati per nostro conto sono tenuti per contratto a rispettare lo stesso standard.</p>
      <p align="justify">I nostri contratti con i clienti stabiliscono che cosa possiamo comunicare e a chi. I dati aggregati, come il numero di viaggi tra due città, vengono trasmessi solo quando non permettono di identificare nessuno. All'interno del gruppo Velmora i dati vengono condivisi nella misura richiesta dai rapporti per i clienti.</p>
      <h5>Comunicazioni del sito</h5>
      <p align="justify">Il sito invia dati personali in tre occasioni:</p>
      <ul>
        <li>quando prenota, modifica o annulla un viaggio e quando un viaggio deve essere approvato</li>
        <li>quando <b>Importa viaggi</b> aggiunge ai Suoi viaggi prenotazioni fatte altrove, per esempio direttamente presso un hotel</li>
        <li>quando chiede al sito di inviare un piano di viaggio a qualcuno</li>
      </ul>
      <p align="justify">A seconda dell'occasione, i dati vanno a questi destinatari:</p>
      <ul>
        <li>Lei e le persone che organizzano o approvano i Suoi viaggi</li>
        <li>i fornitori di viaggio e l'agenzia di viaggi d'affari che eseguono la prenotazione</li>
        <li>altre persone delle quali Lei stesso inserisce l'indirizzo</li>
      </ul>
      <p align="justify">Se è stato concordato con la Sua azienda, <b>Sincronizza profili</b> mantiene inoltre il Suo profilo allineato con banche dati esterne al sito, come l'elenco del personale della Sua azienda o i profili presso la Sua agenzia di viaggi d'affari.</p>
      <h5>Link ad altri siti</h5>
      <p align="justify">Il sito contiene link a siti di terzi, per esempio al check-in di una compagnia aerea. Velmora non ha alcuna influenza sul loro contenuto né sul modo in cui trattano i Suoi dati e non se ne assume la responsabilità. La invitiamo a leggere le informative sulla privacy di quei siti.</p>
      <h4>3. Sicurezza dei dati</h4>
      <p align="justify">La sicurezza delle informazioni di Velmora è certificata ISO/IEC 27001. Segue un quadro di sicurezza scritto, che stabilisce chi può entrare nei nostri edifici e usare i nostri sistemi, e revisori indipendenti la esaminano ogni anno.</p>
      <p align="justify">I dati vengono cifrati nel percorso tra il Suo dispositivo, il sito e i sistemi collegati. I dati conservati sono protetti dalla perdita e dagli accessi non autorizzati; i numeri delle carte vengono conservati solo in forma cifrata.</p>
      <h4>4. I Suoi diritti</h4>
      <p align="justify">Ha il diritto di sapere quali Suoi dati personali conserviamo, di farli correggere e di farli cancellare. Può consultarne e modificarne la maggior parte nel Suo profilo in qualsiasi momento. I dati delle prenotazioni che la legge ci obbliga a conservare possono essere cancellati solo al termine del periodo previsto.</p>
      <p align="justify">Per ogni altra richiesta, scriva all'indirizzo indicato nella sezione 5 e alleghi la copia di un documento che provi la Sua identità, in modo che nessun altro riceva i Suoi dati. Rispondiamo gratuitamente ed entro un mese.</p>
      <h4>5. Contatti</h4>
      <p align="justify">
        Velmora Travel Systems Ltd<br>
        Responsabile della protezione dei dati<br>
        27 Tidewater Street<br>
        London E14 9ZZ<br>
        Regno Unito
      </p>
      <p align="justify">
        Telefono: +44 20 7946 0112<br>
        Fax: +44 20 7946 0113
      </p>
      <h4>6. Modifiche a questa informativa</h4>
      <p align="justify">Quando questa informativa cambia, il nuovo testo appare qui sul sito. Se una modifica incide sull'uso dei Suoi dati, ne informiamo prima la Sua azienda e la segnaliamo nella prima pagina del sito.</p>
      <div style="padding-top: 4em;"></div>
    </div>
  </dl>
  <div style="padding-top: 4em;"></div>
{/macro}

{/Template}
