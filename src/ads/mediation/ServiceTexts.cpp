/*
 * Turns texts from the ad services into the enums used for reporting. Each lookup walks a constant
 * table from the top and takes the first match, so the order of rows is part of the logic wherever
 * a text can contain several entries. Source ids are compared whole, while adapter names, network
 * names and failure messages are searched for known words. Nothing is stored between calls, and a
 * text without a match gives UNKNOWN.
 */
#include "ads/mediation/ServiceTexts.h"

#include "ads/AdNetwork.h"
#include "ads/NoAdReason.h"
#include "runtime/base/Encoding.h"

namespace {

// One entry of a table: the text to look for and the value it stands for. The same value may
// appear in several rows.
template <class T>
struct Row {
    // Only a view, which is enough because the tables are filled from string literals that live as
    // long as the program.
    std::string_view text;
    T meaning;
};

// clang-format off
constexpr Row<AdNetwork> ADMOB_SOURCES[] = {
    {"6060308706800320801",  AdNetwork::HOUSE_ADS},
    {"7068401028668408324",  AdNetwork::RESERVATION},
    {"5450213213286189855",  AdNetwork::ADMOB},
    {"1215381445328257950",  AdNetwork::ADMOB_WATERFALL},
    {"10568273599589928883", AdNetwork::META_BIDDING},
    {"11198165126854996598", AdNetwork::META_BIDDING},
    {"1328079684332308356",  AdNetwork::APPLOVIN_BIDDING},
    {"6432849193975106527",  AdNetwork::CHOCOLATE_BIDDING},
    {"8497809869790333482",  AdNetwork::EMX_BIDDING},
    {"5970199210771591442",  AdNetwork::EQUATIV_BIDDING},
    {"8419777862490735710",  AdNetwork::FLUCT_BIDDING},
    {"159382223051638006",   AdNetwork::IMPROVE_BIDDING},
    {"4100650709078789802",  AdNetwork::IX_BIDDING},
    {"6325663098072678541",  AdNetwork::INMOBI_BIDDING},
    {"8468954295581492586",  AdNetwork::INMOBI_BIDDING},
    {"5264320421916134407",  AdNetwork::INMOBI_EXCHANGE_BIDDING},
    {"4692500501762622185",  AdNetwork::LIFTOFF_BIDDING},
    {"2127936450554446159",  AdNetwork::MEDIA_NET_BIDDING},
    {"6250601289653372374",  AdNetwork::MINTEGRAL_BIDDING},
    {"3086513548163922365",  AdNetwork::MOBFOX_BIDDING},
    {"4873891452523427499",  AdNetwork::ONETAG_BIDDING},
    {"4918705482605678398",  AdNetwork::OPENX_BIDDING},
    {"3525379893916449117",  AdNetwork::PANGLE_BIDDING},
    {"3841544486172445473",  AdNetwork::PUBMATIC_BIDDING},
    {"3993193775968767067",  AdNetwork::RUBICON_BIDDING},
    {"5247944089976324188",  AdNetwork::SHARETHROUGH_BIDDING},
    {"3362360112145450544",  AdNetwork::SMAATO_BIDDING},
    {"3270984106996027150",  AdNetwork::SONOBI_BIDDING},
    {"4692500501762622178",  AdNetwork::TAPJOY_BIDDING},
    {"4193081836471107579",  AdNetwork::YIELDMO_BIDDING},
    {"3154533971590234104",  AdNetwork::YIELDONE_BIDDING},
    {"15586990674969969776", AdNetwork::ADCOLONY_WATERFALL},
    {"4600416542059544716",  AdNetwork::ADCOLONY_WATERFALL},
    {"6895345910719072481",  AdNetwork::ADCOLONY_WATERFALL},
    {"1063618907739174004",  AdNetwork::APPLOVIN_WATERFALL},
    {"2873236629771172317",  AdNetwork::CHARTBOOST_WATERFALL},
    {"2179455223494392917",  AdNetwork::DT_EXCHANGE_WATERFALL},
    {"8189833498765234879",  AdNetwork::DT_EXCHANGE_BIDDING},
    {"3376427960656545613",  AdNetwork::FLURRY_WATERFALL},
    {"6925240245545091930",  AdNetwork::IRONSOURCE_WATERFALL},
    {"1643326773739866623",  AdNetwork::IRONSOURCE_BIDDING},
    {"1953547073528090325",  AdNetwork::LIFTOFF_WATERFALL},
    {"7505118203095108657",  AdNetwork::MAIO_WATERFALL},
    {"1343336733822567166",  AdNetwork::MAIO_WATERFALL},
    {"1357746574408896200",  AdNetwork::MINTEGRAL_WATERFALL},
    {"9383070032774777750",  AdNetwork::NEND_WATERFALL},
    {"4069896914521993236",  AdNetwork::PANGLE_WATERFALL},
    {"734341340207269415",   AdNetwork::SK_WATERFALL},
    {"7295217276740746030",  AdNetwork::TAPJOY_WATERFALL},
    {"4970775877303683148",  AdNetwork::UNITY_WATERFALL},
    {"7069338991535737586",  AdNetwork::UNITY_BIDDING},
    {"5506531810221735863",  AdNetwork::ZUCKS_WATERFALL},
    {"7681903010231960328",  AdNetwork::INMOBI_WATERFALL},
    {"5013176581647059185",  AdNetwork::VERVE_BIDDING},
    {"8267622065755668722",  AdNetwork::MOLOCO_BIDDING},
    {"7943972370566394673",  AdNetwork::BID_MACHINE},
};

// Used when the source id isn't known. The words must be in lower case, since the adapter's name
// is lowered before the search. A class name with "facebook" in its package gives META_BIDDING. A
// word can't tell bidding from waterfall as the ids do, so "unity" gives UNITY_BIDDING even though
// the id table knows both. "admob" stands last, so that a name containing both it and a partner's
// word goes to the partner.
constexpr Row<AdNetwork> ADMOB_ADAPTER_WORDS[] = {
    {"moloco",     AdNetwork::MOLOCO_BIDDING},
    {"unity",      AdNetwork::UNITY_BIDDING},
    {"mintegral",  AdNetwork::MINTEGRAL_BIDDING},
    {"pangle",     AdNetwork::PANGLE_BIDDING},
    {"facebook",   AdNetwork::META_BIDDING},
    {"applovin",   AdNetwork::APPLOVIN_BIDDING},
    {"inmobi",     AdNetwork::INMOBI_BIDDING},
    {"liftoff",    AdNetwork::LIFTOFF_BIDDING},
    {"hypr",       AdNetwork::HYPRMX_CUSTOM},
    {"ogury",      AdNetwork::OGURY_CUSTOM},
    {"ironsource", AdNetwork::IRONSOURCE_BIDDING},
    {"premium",    AdNetwork::PREMIUM_ADS},
    {"chartboost", AdNetwork::CHARTBOOST_WATERFALL},
    {"bidmachine", AdNetwork::BID_MACHINE},
    {"tapmind",    AdNetwork::TAPMIND},
    {"admob",      AdNetwork::ADMOB},
};

// These words are compared with the name exactly as the service writes it: "unityads" is found,
// "UnityAds" is not. The values differ from the table above in places: "ironsource" means
// IRONSOURCE_MEDIATION here, not IRONSOURCE_BIDDING.
constexpr Row<AdNetwork> LEVELPLAY_WORDS[] = {
    {"ironsource", AdNetwork::IRONSOURCE_MEDIATION},
    {"vungle",     AdNetwork::LIFTOFF_BIDDING},
    {"bigo",       AdNetwork::IS_BIGO},
    {"unityads",   AdNetwork::UNITY_BIDDING},
    {"yandex",     AdNetwork::YANDEX},
    {"bidmachine", AdNetwork::BID_MACHINE},
    {"mytarget",   AdNetwork::VK},
    {"moloco",     AdNetwork::MOLOCO_BIDDING},
    {"mintegral",  AdNetwork::MINTEGRAL_BIDDING},
    {"ogury",      AdNetwork::OGURY_CUSTOM},
};

// Phrases must be in lower case and fit on one line, because the message is lowered and cut at its
// first line break. Specific phrases belong above general ones: "Internal error: unable to obtain
// a JavascriptEngine" gives JAVASCRIPT_ENGINE_ERROR only because that row comes before "internal
// error". The phrase "network error" is also the text that IAdsManager uses as the reason when the
// network can't be reached.
constexpr Row<NoAdReason> FAILURE_PHRASES[] = {
    {"no fill",                                               NoAdReason::NO_FILL},
    {"ecpm floor",                                            NoAdReason::ECPM_FLOOR},
    {"network error",                                         NoAdReason::NO_INTERNET},
    {"error while connecting to ad server",                   NoAdReason::NO_INTERNET},
    {"unable to resolve host",                                NoAdReason::NO_INTERNET},
    {"unable to obtain a javascriptengine",                   NoAdReason::JAVASCRIPT_ENGINE_ERROR},
    {"internal error",                                        NoAdReason::INTERNAL_ERROR},
    {"no ad config",                                          NoAdReason::NO_AD_CONFIG},
    {"load is failed",                                        NoAdReason::LOAD_FAILED},
    {"unable to instantiate mediation adapter class",         NoAdReason::CANT_INSTANSIATE_ADAPTER},
    {"timeout for show call succeed",                         NoAdReason::TIMEOUT_FOR_SHOW},
    {"ad could not be presented",                             NoAdReason::AD_COULD_NOT_BE_PRESENTED},
    {"network exception",                                     NoAdReason::NETWORK_EXCEPTION},
    {"received error http response code",                     NoAdReason::ERROR_HTTP_RESPONSE},
    {"interstitial show fail",                                NoAdReason::SHOW_FAILED},
    {"campaign has expired",                                  NoAdReason::CAMPAIGN_EXPIRED},
    {"unable to parse serverresponse",                        NoAdReason::ADMOB_MISC_ERROR},
    {"the ad can not be shown when app is not in foreground", NoAdReason::ADMOB_MISC_ERROR},
    {"unity ads is not initialized",                          NoAdReason::ADMOB_MISC_ERROR},
    {"not supported",                                         NoAdReason::ADMOB_MISC_ERROR},
    {"android.os.remoteexception",                            NoAdReason::ADMOB_MISC_ERROR},
    {"invalidation pending for a placement",                  NoAdReason::ADMOB_MISC_ERROR},
};
// clang-format on

// The first row whose text occurs in the given one decides.
template <class T, size_t ROWS>
T FirstWithin(std::string_view text, const Row<T> (&table)[ROWS]) {
    // Goes through the rows in order and stops at the first hit. An empty input matches nothing,
    // as no row is empty; a row with an empty text would match every input and hide all rows below
    // it.
    for (const Row<T>& row : table) {
        if (text.find(row.text) != std::string_view::npos) return row.meaning;
    }
    // Any enum used with these tables therefore needs an UNKNOWN value.
    return T::UNKNOWN;
}

}  // namespace

AdNetwork ServiceTexts::AdmobNetwork(std::string_view adSourceId, std::string_view adapterClassName) {
    // Ids are compared as whole texts, never as parts of one another. Keeping them as text also
    // avoids number limits: 15586990674969969776 is larger than a signed 64-bit integer can hold.
    for (const auto& row : ADMOB_SOURCES) {
        if (row.text == adSourceId) return row.meaning;
    }
    // A named copy, because the search below works on a view that needs the text to stay alive.
    const std::string adapter = runtime::LowerCase(std::string(adapterClassName));
    // This name needs its own test: it contains none of the adapter words, not even "admob", so
    // the search would give UNKNOWN.
    if (adapter == "com.google.android.gms.ads.mobileads") return AdNetwork::ADMOB;
    return FirstWithin(adapter, ADMOB_ADAPTER_WORDS);
}

AdNetwork ServiceTexts::LevelPlayNetwork(std::string_view networkName) {
    // The name isn't lowered first, unlike the other texts searched in these tables.
    return FirstWithin(networkName, LEVELPLAY_WORDS);
}

NoAdReason ServiceTexts::ReasonOfFailure(std::string_view failure) {
    // Without a line break, find gives npos and substr keeps the whole text. "Timeout\nno fill"
    // gives UNKNOWN, because the second line is dropped and "timeout" alone is no phrase. The
    // lowered copy is a temporary that lives until the search has returned, and the result is a
    // plain value.
    return FirstWithin(runtime::LowerCase(std::string(failure.substr(0, failure.find('\n')))),
                       FAILURE_PHRASES);
}
