{Template {
  $classpath: "modules.kormex.templates.pages.privacyStatements.PrivacyStatementCS",
  $macrolibs: { common: "modules.kormex.templates.lib.Common" }
}}

{macro main()}
  <dl role="none" lang="cs" class="boxShadowNone backgroundWhite">
    <div class="contactSec label privacyStatementAlign">
      <div class="privacyStatement privacyLabel">Velmora Travel: prohlášení o ochraně osobních údajů</div>
      <p></p>
      <p align="justify">Velmora Travel Systems Ltd („Velmora“) poskytuje firmám webové stránky, na nichž jejich zaměstnanci rezervují a spravují služební cesty. Velmora sídlí v Londýně a provozuje tyto stránky pro zákazníky v Evropě, Americe, na Blízkém východě, v Africe a v Asii.</p>
      <p align="justify">Toto prohlášení vám sděluje, které osobní údaje rezervační stránky shromažďují, k čemu se používají, kdo je dostává a co od nás můžete požadovat.</p>
      <p align="justify">Prohlášení slouží pro vaši informaci. Není závaznou zárukou a nevzniká jím smlouva mezi vámi a společností Velmora. Závazná ustanovení, včetně těch o ochraně údajů, jsou ve smlouvách mezi společností Velmora a jejími zákazníky.</p>
      <p align="justify">Prohlášení se zabývá těmito tématy:</p>
      <ol>
        <li>Které údaje se shromažďují a jak se používají ve společnosti Velmora</li>
        <li>Kdo další údaje dostává</li>
        <li>Jak jsou údaje chráněny</li>
        <li>Jak můžete své údaje zobrazit, opravit a vymazat</li>
        <li>Jak nás můžete kontaktovat</li>
      </ol>
      <p align="justify">Máte-li dotaz ke svým údajům, obraťte se nejprve na cestovní oddělení své firmy nebo na agenturu, která pro ni zajišťuje služební cesty: vědí, jak jsou stránky pro vás nastaveny. Pokud vám nemohou pomoci, napište nám na adresu uvedenou v oddílu 5.</p>
      <h4>1. Shromažďování informací a jejich použití ve společnosti Velmora</h4>
      <p align="justify">Rezervační stránky se provozují pro firmy, které jsou zákazníky společnosti Velmora, a pro cestovní agentury, které je obsluhují. Používat je smějí jen oprávnění uživatelé: zaměstnanci těchto firem a další osoby, kterým tyto firmy dovolí cestovat nebo zařizovat cesty jejich jménem. O tom, kdo je oprávněným uživatelem, rozhoduje vaše firma.</p>
      <p align="justify">Každý oprávněný uživatel má profil. Díky němu nemusíte při každé cestě vyplňovat stejné údaje a stránky vědí, která cestovní pravidla vaší firmy pro vás platí a kdo vaše cesty schvaluje.</p>
      <p align="justify">K potvrzení rezervace vyžadují letecké společnosti, železnice, hotely a autopůjčovny některé osobní údaje: vaše jméno, kontaktní údaje, platební prostředek a u některých cest údaje z cestovního pasu nebo občanského průkazu. Tyto údaje jsou uloženy v datových centrech společnosti Velmora v Evropské unii. Dostáváme je od vás, od osoby, která vaše cesty zařizuje, nebo z personální evidence vaší firmy.</p>
      <h5>Nepovinné údaje</h5>
      <p align="justify">Můžete doplnit údaje, které vám cesty zpříjemní, například jaká sedadla a jídla upřednostňujete, a svá členství ve věrnostních programech leteckých společností, hotelů a autopůjčoven. Tyto údaje jsou dobrovolné a rezervovat můžete i bez nich. Mějte prosím na paměti, že požadované jídlo nebo služba může něco vypovídat o vašem zdraví nebo náboženství.</p>
      <p align="justify">Stránky nikdy nevyžadují rodné číslo ani jiné národní číslo sociálního pojištění a doporučujeme vám nezadávat je do žádného pole.</p>
      <h5>Proč se údaje shromažďují a předávají</h5>
      <p align="justify">Vaše údaje používáme k provedení toho, co si na stránkách objednáte. Za tímto účelem se objednávky rezervací předávají do čtyř druhů systémů:</p>
      <ul>
        <li>do počítačových rezervačních systémů, přes které se rezervují lety, hotely a auta</li>
        <li>do rezervačních systémů leteckých společností, železnic a dalších poskytovatelů, kteří prodávají přímo</li>
        <li>do systémů vaší cestovní agentury, která vystavuje letenky a jízdenky a pomáhá vám během cesty</li>
        <li>do systémů, ve kterých vaše firma cesty schvaluje, platí a účtuje</li>
      </ul>
      <p align="justify">Údaje z vašeho profilu slouží také k přizpůsobení stránek: nejprve zobrazí vaše obvyklé letiště, nabídnou vaše oblíbené poskytovatele a mluví vaším jazykem.</p>
      <h5>Analýzy a přehledy</h5>
      <p align="justify">Analyzujeme, jak se služba používá, abychom našli chyby, naplánovali kapacitu a stránky zlepšili. Z rezervací také sestavujeme přehledy pro vaši firmu, například o nákladech na cesty a o dodržování cestovních pravidel.</p>
      <h4>2. Předávání údajů jiným</h4>
      <p align="justify">Velmora všude používá jako standard právo Evropské unie na ochranu údajů, a to i v zemích, jejichž vlastní právo vyžaduje méně. Každý, kdo s údaji pracuje naším jménem, je ke stejnému standardu zavázán smlouvou.</p>
      <p align="justify">Naše smlouvy se zákazníky stanoví, co smíme předat a komu. Souhrnné údaje, například počet cest mezi dvěma městy, se předávají jen tehdy, když z nich nelze nikoho rozpoznat. Uvnitř skupiny Velmora se údaje sdílejí v rozsahu, který vyžadují přehledy pro zákazníky.</p>
      <h5>Zprávy zasílané stránkami</h5>
      <p align="justify">Stránky odesílají osobní údaje při třech příležitostech:</p>
      <ul>
        <li>když cestu rezervujete, změníte nebo zrušíte a když je třeba cestu schválit</li>
        <li>když <b>Import cest</b> přidá k vašim cestám rezervace, které jste provedli jinde, například přímo v hotelu</li>
        <li>když stránky požádáte, aby někomu poslaly plán cesty</li>
      </ul>
      <p align="justify">Podle příležitosti se údaje posílají těmto příjemcům:</p>
      <ul>
        <li>vám a osobám, které vaše cesty zařizují nebo schvalují</li>
        <li>poskytovatelům cestovních služeb a cestovní agentuře, kteří vaši rezervaci provádějí</li>
        <li>dalším osobám, jejichž adresy sami zadáte</li>
      </ul>
      <p align="justify">Je-li to dohodnuto s vaší firmou, <b>Synchronizace profilů</b> také udržuje váš profil ve shodě s databázemi mimo stránky, například se seznamem zaměstnanců vaší firmy nebo s profily u vaší cestovní agentury.</p>
      <h5>Odkazy na jiné stránky</h5>
      <p align="justify">Stránky obsahují odkazy na stránky jiných subjektů, například na odbavení letecké společnosti. Velmora nemá vliv na jejich obsah ani na to, jak s vašimi údaji zacházejí, a nenese za ně odpovědnost. Přečtěte si prosím prohlášení o ochraně osobních údajů na těchto stránkách.</p>
      <h4>3. Zabezpečení údajů</h4>
      <p align="justify">Zabezpečení informací společnosti Velmora je certifikováno podle ISO/IEC 27001. Řídí se písemným bezpečnostním rámcem, který určuje, kdo smí vstupovat do našich budov a používat naše systémy, a každý rok je prověřují nezávislí auditoři.</p>
      <p align="justify">Údaje jsou na cestě mezi vaším zařízením, stránkami a připojenými systémy šifrovány. Uložené údaje jsou chráněny před ztrátou a neoprávněným přístupem; čísla karet se ukládají jen v zašifrované podobě.</p>
      <h4>4. Vaše práva</h4>
      <p align="justify">Máte právo vědět, které osobní údaje o vás ukládáme, a nechat je opravit a vymazat. Většinu z nich si můžete kdykoli zobrazit a změnit ve svém profilu. Údaje o rezervacích, které musíme uchovávat ze zákona, lze vymazat až po uplynutí příslušné doby.</p>
      <p align="justify">Ve všech ostatních případech napište na adresu uvedenou v oddílu 5 a přiložte kopii dokladu, který prokazuje vaši totožnost, aby vaše údaje nedostal nikdo jiný. Odpovídáme bezplatně a do jednoho měsíce.</p>
      <h4>5. Kontakt</h4>
      <p align="justify">
        Velmora Travel Systems Ltd<br>
        Pověřenec pro ochranu osobních údajů<br>
        27 Tidewater Street<br>
        London E14 9ZZ<br>
        Spojené království
      </p>
      <p align="justify">
        Telefon: +44 20 7946 0112<br>
        Fax: +44 20 7946 0113
      </p>
      <h4>6. Změny tohoto prohlášení</h4>
      <p align="justify">Když se toto prohlášení změní, objeví se nové znění zde na stránkách. Má-li změna význam pro používání vašich údajů, informujeme předem vaši firmu a upozorníme na ni na úvodní stránce.</p>
      <div style="padding-top: 4em;"></div>
    </div>
  </dl>
  <div style="padding-top: 4em;"></div>
{/macro}

{/Template}
